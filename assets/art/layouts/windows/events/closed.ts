/*
 * Lays out two reward windows. The first holds a panel whose list shows pictures one by one; the
 * second lists three gains, with a button to watch a video for more. Both get their ground and
 * heading from `framed`.
 */
import { corner, type Layout } from '../../model'
import { child, filling, icon, use, white, worded, words } from '../../parts'
import { cross } from '../frame'
import { framed, watching } from './parts'

/** Windows that open only on some platforms. */

const gained = (kind: string, picture: string, y: number) => [
  child(`n_${kind}`, icon(picture), [150, y], [62, 62]),
  child(`context_${kind}`, words('', 30, 'brown', 'left'), [200, y], [220, 44], { anchor: [0, 0.5] }),
]

/**
 * The three gains stand 86 apart, at 144, 230 and 316, inside a ground that reaches from 95 to
 * 365. The video button shows on page 0 of `winCtl`; the confirm button doesn't depend on it.
 * `ActivityCustomerServiceVideoBtn` also serves as `refreshBtn` in `ActivityFreeDinoWin`, so a
 * change to its text or size shows there as well.
 */
export const closed: Record<string, Layout> = {
  ActivityWxAwardWin: framed([620, 540], '进入有礼', [
    child('displayPanel', use('ActivityWxAwardDisplayPanel'), [310, 226], [540, 350]),
    child('getBtn', use('ActivityWxAwardBtn'), [310, 456], [240, 80]),
    cross('closeBtn'),
  ]),
  /** One picture at a time, moved on by the list's width. */
  ActivityWxAwardDisplayPanel: {
    size: [540, 350],
    children: [
      filling('displayBg', { skin: 'sunk' }),
      child('list', { list: 'ActivityWxAwardDisplayItem', flow: 'right', gap: 0 }, [20, 62], [500, 270], { anchor: corner }),
      child('title', white('', 32), [270, 34], [300, 44]),
    ],
  },
  ActivityWxAwardDisplayItem: { size: [500, 270], children: [child('icon', icon('wx_award_1'), [250, 135], [300, 260])] },
  ActivityWxAwardBtn: worded('green', '领取', [240, 80]),
  ActivityCustomerServiceRewardWin: framed(
    [520, 504],
    '',
    [
      child('n1', { skin: 'sunk' }, [260, 230], [440, 270]),
      child('context', words('', 28), [260, 70], [400, 42]),
      ...gained('gem', 'gem', 144),
      ...gained('coin', 'coin', 230),
      ...gained('food', 'food', 316),
      child('videoBtn', use('ActivityCustomerServiceVideoBtn'), [152, 422], [200, 76], { on: { winCtl: 0 } }),
      child('sure', use('CommonBtn_1'), [368, 422], [174, 66], { scale: 1.15 }),
      cross(),
    ],
    { controllers: ['winCtl'] },
  ),
  ActivityCustomerServiceVideoBtn: watching('orange', '再领一次', [200, 76]),
}
