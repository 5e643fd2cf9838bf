/*
 * Lays out the window for inviting friends, with its list of rewards, and the window in which a
 * baby is set free. A row of the list combines three controllers: one picks the picture of the
 * gift, the other two decide between inviting, collecting and done. `host` is drawn for a height
 * of 540, which the inviting window keeps.
 */
import { type Child, corner, type Layout, middle } from '../../model'
import { button, child, empty, filling, icon, pressed, use, white, words } from '../../parts'
import { cross } from '../frame'
import { framed, host } from './parts'

/** Friends who come along, and a baby that goes home. */

/** What an invitation can bring, in the order of the pages. */
const gifts = ['land', 'hammer', 'gem', 'coin', 'gift', 'egg']
/**
 * What stands at the right end of a row, measured from the middle of the right edge: -90 in a row
 * of 644 is x = 554. `done` is compared with undefined because 0 is a real page; a plain truth
 * test would drop the condition for the invite button. With `btnCtl` 1 the collect button shows
 * whatever `SuccCtl` says.
 */
const answer = (page: 0 | 1, done?: 0 | 1): Partial<Child> => ({
  pin: [1, 0.5],
  on: { btnCtl: page, ...(done !== undefined && { SuccCtl: done }) },
})

/**
 * The six gifts take the names `n2` to `n7`, and the check mark follows as `n8`; a seventh gift
 * would need that name. The description is 644 - 284 = 360 wide and ends at 466, just before the
 * button at 476. `ActivityInviteBtn` is used at widths of 240 and 156, so its picture and title
 * are pinned to the middle.
 */
export const friends: Record<string, Layout> = {
  ActivityInviteGiftWin: framed(
    [960, 540],
    '邀请好友',
    [
      ...host('invitingKeeper', '和好友一起，\n乐园更热闹！'),
      child('n1', { skin: 'sunk' }, [604, 238], [668, 380]),
      child('list', { list: 'ActivityInviteGiftListItem', flow: 'down', gap: 6 }, [282, 58], [644, 362], { anchor: corner }),
      child('getBtn', use('ActivityInviteBtn'), [604, 468], [240, 66], { on: { shareCtl: 1 } }),
      child('n2', words('好友通过你的分享来到乐园，奖励就归你啦！', 25), [604, 470], [640, 40], { on: { shareCtl: 0 } }),
      cross(),
    ],
    { controllers: ['shareCtl'] },
  ),
  ActivityInviteGiftListItem: {
    size: [644, 86],
    controllers: ['IconCtl', 'SuccCtl', 'btnCtl'],
    children: [
      filling('n0', { skin: 'row' }),
      child('n1', { skin: 'halo' }, [52, 41], [70, 70]),
      ...gifts.map((gift, page) => child(`n${page + 2}`, icon(gift), [52, 41], [54, 54], { on: { IconCtl: page } })),
      child('n8', icon('check'), [80, 62], [38, 38], { on: { SuccCtl: 1 } }),
      child('descText', words('', 25, 'brown', 'left'), [106, 41], [-284, 74], { anchor: [0, 0.5], stretch: [1, 0] }),
      child('n9', words('已完成', 27, 'green'), [-90, -2], [140, 40], answer(0, 1)),
      child('inviteBtn', use('ActivityInviteBtn'), [-90, -2], [156, 66], answer(0, 0)),
      child('getAwardBtn', use('CommonBtn_1'), [-90, -2], [156, 66], answer(1)),
    ],
  },
  ActivityInviteBtn: button(
    [160, 66],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      child('n2', icon('share'), [-40, -4], [38, 38], { pin: middle }),
      child('title', white('邀请', 27), [18, -4], [90, 38], { pin: middle }),
    ],
  ),
  /** The baby stands on the middle of its ground, 50 lower. */
  ActivityFreeDinoWin: framed(
    [920, 540],
    '',
    [
      child('dinoBg', icon('forestGlade'), [236, 268], [262, 250], { scale: 1.6 }),
      child('dinoNode', empty, [236, 318], [0, 0]),
      child('n1', { skin: 'card' }, [236, 436], [250, 96]),
      child('dinoName', words('', 28), [236, 430], [220, 80]),
      child('description', words('', 26, 'brown', 'left'), [676, 122], [424, 112]),
      child('n2', { skin: 'sunk' }, [676, 284], [424, 176]),
      child('n3', words('放生奖励', 27), [550, 232], [150, 40]),
      child('n4', { skin: 'counter' }, [588, 310], [160, 56]),
      child('n5', icon('gem'), [520, 308], [74, 74]),
      child('award_diamond', white('', 33), [600, 309], [110, 44]),
      child('n6', { skin: 'counter' }, [794, 310], [160, 56]),
      child('n7', icon('experience'), [726, 308], [74, 74]),
      child('award_exp', white('', 33), [806, 309], [110, 44]),
      child('doubleIcon', icon('timesTwo'), [664, 270], [66, 66], { on: { refreshCtl: 0 } }),
      child('refreshBtn', use('ActivityCustomerServiceVideoBtn'), [566, 446], [200, 76]),
      child('confirm', use('CommonBtn_1'), [786, 446], [168, 64], { scale: 1.2 }),
      cross(),
    ],
    { controllers: ['refreshCtl'] },
  ),
}
