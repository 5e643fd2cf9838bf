/*
 * Lays out what surrounds a friend's park; HomeScene holds HomeVisitPanel hidden over its full
 * size. HomeSocialBtn comes from the home panels and stands at the same spot as there, so a change
 * to it shows on both screens. The change transition shrinks addBtn to nothing in 160 ms and
 * brings it back in 260. In that button the pressed pictures keep their own conditions and gain
 * friendCtl 0; replacing their on instead of merging it would lose the difference between pressed
 * and released.
 */
import type { Point } from '../svg'
import { type Layout, middle } from './model'
import { button, child, empty, filling, icon, named, pressed, use, white, words } from './parts'

/**
 * As a pin this makes y count upwards from the lower edge, while x still counts from the left.
 * backBtn at [1264, -72] is 132 high, so on a height of 750 its middle is at 678 and its lower
 * edge at 744, which leaves 6 free.
 */
const low: Point = [0, 1]

/** What stands around a friend's park: the friends and the way home are where the thumbs are. */
export const homeVisit: Record<string, Layout> = {
  HomeVisitPanel: {
    size: [1334, 750],
    transitions: { change: [{ child: 'addBtn', scale: [1, 0, 1], lasts: [160, 260], ease: 'out' }] },
    children: [
      child('imagePanel', use('HomeVisitPanel_HeadImage'), [66, 62], [104, 108]),
      child('levelPanel', use('HomeVisitPanel_Level'), [192, 90], [140, 38]),
      child('nickNamePanel', use('HomeVisitPanel_NickName'), [232, 42], [260, 56]),
      child('backBtn', use('HomeVisitBackBtn'), [1264, -72], [112, 132], { pin: low }),
      child('addBtn', use('HomeVisitAddFriendBtn'), [460, 46], [160, 66]),
      child('socialBtn', use('HomeSocialBtn'), [66, -64], [92, 112], { pin: low }),
      child('n6', empty, [10, 10], [10, 10]),
      child('vip', empty, [66, 10], [10, 10]),
    ],
  },
  HomeVisitPanel_HeadImage: {
    size: [104, 108],
    children: [
      child('n0', { skin: 'frame' }, [52, 56], [104, 108]),
      child('headImage', empty, [52, 54], [84, 84]),
      child('vip0', empty, [52, 14], [44, 44]),
      child('vip1', icon('crown'), [52, 14], [44, 44], { hidden: true }),
      child('vip2', icon('diamondCrown'), [52, 14], [44, 44], { hidden: true }),
    ],
  },
  HomeVisitPanel_Level: {
    size: [140, 38],
    children: [
      filling('n1', { skin: 'counter' }),
      child('n0', icon('experience'), [14, 18], [42, 42]),
      child('level', white('', 22), [80, 18], [100, 30]),
    ],
  },
  HomeVisitPanel_NickName: {
    size: [260, 56],
    children: [
      filling('n0', { skin: 'plate' }),
      filling('n1', empty),
      child('nickName', words('', 27), [0, -2], [-40, 36], { pin: middle, stretch: [1, 0] }),
    ],
  },
  HomeVisitBackBtn: named('home', '回家', 112),
  /** Asking for a friendship is welcome; ending one is a small matter on the second page. */
  HomeVisitAddFriendBtn: button(
    [160, 66],
    [
      ...pressed({ skin: 'button', colour: 'green' }).map((picture) => ({ ...picture, on: { ...picture.on, friendCtl: 0 } })),
      filling('n2', { skin: 'plate' }, -9, { on: { friendCtl: 1 } }),
      child('title', white('添加好友', 25), [0, -3], [-20, 32], { pin: middle, stretch: [1, 0] }),
    ],
    { controllers: ['friendCtl'] },
  ),
}
