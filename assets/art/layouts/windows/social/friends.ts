/*
 * Describes the window of friends, its five tabs, the page behind each tab and the rows of the
 * lists. The window's controller `TabCtl` decides which page component is visible; inside a list
 * page a second controller swaps the list for a picture and a line of text. Rows are named as
 * components of their own, and `person` builds those that show somebody, differing only in the
 * actions passed in. Controller names link the parts, so the spelling in `on` must match the one
 * in `controllers`.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
import { button, child, empty, filling, from, holding, icon, round, says, use, white, words } from '../../parts'
import { close, frame, title } from '../frame'

/** Friends: the own card, the list of friends, strangers, what has happened, and who wants to be a friend. */

const pages = [
  ['名片', 'book'],
  ['好友', 'friends'],
  ['社区', 'world'],
  ['动态', 'chat'],
  ['申请', 'mail'],
] as const
/**
 * The upper left corner of a tab, counted from 0. Tabs are 172 wide in steps of 178, which leaves
 * 6 between them; the last starts at 42 + 4 * 178 = 754 and ends at 926.
 */
const place = (i: number): Point => [42 + i * 178, 88]

/** A tab leads to its page; its name stands on it. */
const tabs = pages.flatMap(([name, picture], i) => [
  from(`viewTab_${i + 1}`, use('SocialViewTab', picture), place(i), [172, 66]),
  from(`n${i}`, white(name, 28), [place(i)[0] + 70, place(i)[1] + 18], [86, 40]),
])
/**
 * `tab` counts from 0 while the names `viewTab_` count from 1, so `dot('n5', 3, 'HasMessage')`
 * sits on `viewTab_4`, near its upper right corner. It shows while the controller is on page 1.
 */
const dot = (name: string, tab: number, controller: string) =>
  child(name, { skin: 'badge' }, [place(tab)[0] + 158, place(tab)[1] + 14], [28, 28], { on: { [controller]: 1 } })
/**
 * All pages take exactly the place of `contentArea`, so no two may share a number of `TabCtl`. The
 * numbers match the tabs counted from 1; the own card also answers to 0, the page on which the
 * window opens.
 */
const page = (name: string, component: string, on: number | readonly number[]) =>
  from(name, use(component), [30, 152], [940, 394], { on: { TabCtl: on } })

/** The badges of a month card; the first means none. */
const cards = (at: Point, size: number) => [
  child('vip0', empty, at, corner),
  child('vip1', icon('crown'), at, [size, size], { hidden: true }),
  child('vip2', icon('diamondCrown'), at, [size, size], { hidden: true }),
]

/** Somebody's picture, level and name, and what can be done about them. */
const person = (...actions: Child[]): Layout => ({
  size: [900, 92],
  children: [
    filling('n0', { skin: 'row' }),
    child('n1', { skin: 'frame' }, [58, 43], [78, 82]),
    child('icon', empty, [58, 42], [60, 60]),
    from('nicknameText', words('', 29, 'brown', 'left'), [180, 21], [374, 46]),
    child('n2', icon('experience'), [136, 42], [70, 70]),
    child('levelText', white('', 23), [136, 45], [44, 32]),
    ...actions,
    child('vip', empty, [36, 12], corner, { hidden: true }),
    ...cards([36, 14], 38),
  ],
})
/**
 * Only x and size differ: y 43 puts the button in line with the picture in the row. The name field
 * ends at 180 + 374 = 554, so the left edge, x minus half the width, has to stay beyond that.
 */
const action = (name: string, component: string, x: number, size: Point) => child(name, use(component), [x, 43], size)
/**
 * `row` is the name of the component repeated down the list. Rows of friends are 92 high with 8
 * between them, so the 296 of `SocialFriendList` hold three whole ones: 3 * 92 + 2 * 8 = 292. The
 * lists with a height of 366 show part of a fourth.
 */
const rows = (row: string, at: Point, size: Point, more: Partial<Child> = {}) =>
  from('list', { list: row, flow: 'down', gap: 8 }, at, size, more)
/**
 * What stands in for a list without rows, visible on page 1 of the controller while the list
 * itself is tied to page 0. The controller is a parameter because its spelling differs: `EmptyCtl`
 * for messages, `emptyCtl` for friends and invitations. `tips` starts without words and is filled
 * from outside, except for messages, where the look is replaced by fixed words.
 */
const nothing = (controller: string) =>
  ({
    picture: child('n1', icon('hello'), [470, 140], [130, 130], { on: { [controller]: 1 } }),
    text: child('tips', words('', 28), [470, 244], [760, 44], { on: { [controller]: 1 } }),
  }) as const

/**
 * `friendNumberDisplay` belongs to the window, not to the friend list, so it needs its own `on`.
 * It lies in the strip below the list, right of the icon `n4` of that page, and has to move along
 * with it.
 */
export const friends: Record<string, Layout> = {
  /** The game leaves page 0 of `TabCtl` right after opening. */
  SocialWin: {
    size: [1000, 590],
    controllers: ['TabCtl', 'HasFriendInvite', 'HasMessage', 'ViewCtl', 'hasShareReward'],
    children: [
      frame('dragArea'),
      from('contentArea', { skin: 'sunk' }, [30, 152], [940, 394]),
      ...tabs,
      dot('n5', 3, 'HasMessage'),
      dot('n6', 4, 'HasFriendInvite'),
      page('info', 'SocialPlayerInfoTab', [0, 1]),
      page('friendList', 'SocialFriendList', 2),
      page('stangerList', 'SocialStangerList', 3),
      page('messageList', 'SocialMessageList', 4),
      page('inviteList', 'SocialInviteList', 5),
      from('friendNumberDisplay', words('', 28, 'brown', 'left'), [844, 483], [114, 40], { on: { TabCtl: 2 } }),
      title('好友', 'title'),
      close('closeButton'),
      child('backBtn', use('LeftBtn'), [30, 62], [80, 86], { hidden: true }),
      from('shareList', use('SocialShareList'), [30, 152], [940, 394], { hidden: true }),
      from('useCode', use('SocialUseCode'), [30, 152], [940, 394], { hidden: true }),
    ],
  },
  SocialViewTab: button(
    [172, 66],
    [
      filling('n0', { skin: 'tab' }, 0, { on: { button: [0, 2] } }),
      filling('n1', { skin: 'tab', chosen: true }, 0, { on: { button: [1, 3] } }),
      child('icon', icon('friends'), [43, 37], [46, 46]),
    ],
  ),
  /** The own card: others become friends by its code. */
  SocialPlayerInfoTab: {
    size: [940, 394],
    children: [
      from('n0', { skin: 'card' }, [90, 24], [760, 346]),
      child('n1', { skin: 'frame' }, [226, 176], [200, 206]),
      child('icon', empty, [226, 174], [164, 164]),
      from('nicknameText', words('', 37, 'brown', 'left'), [442, 64], [374, 54]),
      child('n2', icon('experience'), [390, 88], [86, 86]),
      child('levelText', white('', 29), [390, 93], [60, 40]),
      from('n3', words('我的邀请码', 25, 'brown', 'left'), [362, 144], [300, 36]),
      from('n4', { skin: 'input' }, [358, 186], [280, 70]),
      from('idText', words('', 36, 'green'), [368, 198], [260, 46]),
      child('copyBtn', says('CommonBtn_1', '复制'), [732, 222], [156, 74]),
      from('n5', words('把邀请码告诉朋友，一起养恐龙！', 25), [90, 300], [760, 36]),
      ...cards([158, 92], 78),
    ],
  },
  SocialFriendList: {
    size: [940, 394],
    controllers: ['emptyCtl'],
    children: [
      rows('SocialFriendListItem', [20, 14], [900, 296], { on: { emptyCtl: 0 } }),
      nothing('emptyCtl').picture,
      nothing('emptyCtl').text,
      from('n2', words('好友邀请码', 26, 'brown', 'left'), [24, 332], [146, 38]),
      from('n3', { skin: 'input' }, [172, 318], [290, 64]),
      holding('input', from('idText', words('', 29, 'green', 'left'), [192, 330], [250, 40])),
      child('addBtn', use('HomeChatAddFriendBtn'), [550, 351], [150, 68]),
      child('n4', icon('friends'), [776, 350], [52, 52]),
    ],
  },
  SocialStangerList: { size: [940, 394], children: [rows('SocialStangerListItem', [20, 14], [900, 366])] },
  SocialMessageList: {
    size: [940, 394],
    controllers: ['EmptyCtl'],
    children: [
      rows('SocialMessageListItem', [20, 14], [900, 366], { on: { EmptyCtl: 0 } }),
      nothing('EmptyCtl').picture,
      { ...nothing('EmptyCtl').text, look: words('还没有新的动态。', 28) },
    ],
  },
  SocialInviteList: {
    size: [940, 394],
    controllers: ['emptyCtl'],
    children: [
      rows('SocialInviteListItem', [20, 14], [900, 366], { on: { emptyCtl: 0 } }),
      nothing('emptyCtl').picture,
      nothing('emptyCtl').text,
    ],
  },
  SocialFriendListItem: person(
    action('visitBtn', 'HomeChatVisitBtn', 710, [150, 68]),
    action('deleteBtn', 'SocialDeleteBtn', 836, [64, 70]),
  ),
  SocialStangerListItem: person(action('visitBtn', 'HomeChatVisitBtn', 796, [150, 68])),
  SocialInviteListItem: person(
    child('agreeBtn', says('CommonBtn_1', '同意'), [638, 43], [140, 68]),
    child('disagreeBtn', says('CommonBtn_2', '拒绝'), [796, 43], [140, 68]),
  ),
  /** Its words are white, green and red, so it is dark. Brown as the field's own colour spares them the outline, which would blur the red. */
  SocialMessageListItem: {
    size: [900, 66],
    children: [
      filling('n0', { skin: 'glass' }),
      filling('n1', { skin: 'glass' }),
      holding('markup', from('msgText', words('', 28, 'brown', 'left'), [17, 8], [767, 50])),
    ],
  },
  SocialDeleteBtn: round('cross', 64, 'locked'),
  SocialShareList: { size: [940, 394], children: [rows('SocialShareListItem', [20, 14], [900, 366])] },
  SocialShareListItem: { size: [900, 104], children: [filling('n0', { skin: 'row' })] },
  SocialUseCode: { size: [940, 394], children: [filling('n0', empty)] },
}
