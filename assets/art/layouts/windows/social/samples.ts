/*
 * Supplies made-up states with which the task window and the window of friends can be drawn as if
 * the game were running. A state maps names of children to what they show; dots lead into nested
 * components, and the empty name stands for the window itself. Small helpers turn short tuples
 * into the states of rows, and `taskWindow` and `socialWindow` put these into lists and choose the
 * pages.
 */
import { busts } from '../../../people/busts'
import { place } from '../../../svg'
import { icons } from '../../../ui/icons'
import { draw, type State } from '../../draw'
import { layouts } from '../../index'
import { portrait } from '../../pictures'

/** What the running game shows in the windows of this folder. */

/** The picture of a task, as large as in its row. */
const picture = (name: string) => ({ picture: place(-32, -32, icons[name], 1) })

/**
 * For 12 of 20 the label reads 12/20, the bar is 368 * 12 / 20 = 220.8 wide and `n1` is visible.
 * When both are equal the label changes to the word for done, the bar is full and `n1` goes.
 * `wanted` must be above 0, as the width is divided by it, and `done` should not exceed it, or the
 * bar outgrows 368.
 */
const progress = (done: number, wanted: number): State => ({
  'progress.label_progress': done === wanted ? '完成' : `${done}/${wanted}`,
  'progress.progress.bar': { size: [(368 * done) / wanted, 30], shown: done > 0 },
  n1: done < wanted,
})

type Task = readonly [icon: string, title: string, done: number, wanted: number]
const rowOf = ([icon, title, done, wanted]: Task): State => ({ icon: picture(icon), taskTitle: title, ...progress(done, wanted) })

/**
 * `money` is an amount of whatever `kind` names, so 2 with `gem` means two gems.
 */
const dailyTask = (task: Task, money: number, xp: number, kind = 'coin') => ({
  state: { ...rowOf(task), icon_money: { icon: kind }, award_money: String(money), award_xp: String(xp) } as State,
})

/** Awards around a node, as the game lays them out. */
export const awards = (
  component: 'TaskAwardDetailPanel' | 'TaskAwardDetailBigPanel',
  ...won: (readonly [icon: string, amount: string])[]
) => {
  const size = layouts[component].size[1]
  // An estimate from the number of characters: icon, a gap of 5, then 0.36 of the height for each.
  // A panel 50 high with the amount 10 counts as 50 + 5 + 36 = 91.
  const width = (amount: string) => size + 5 + amount.length * size * 0.36
  const panel = ([icon, number]: readonly [string, string], x: number) =>
    place(x, 0, draw(component, undefined, { icon: { icon }, number }))
  // The node is at x 0. A single award is centred on it; of two, the first ends at -2 and the
  // second starts at 2. At least one award is needed, and a third would not be drawn.
  return { picture: won.length > 1 ? panel(won[0], -width(won[0][1]) - 2) + panel(won[1], 2) : panel(won[0], -width(won[0][1]) / 2) }
}

const arenaTask = (task: Task, ...won: (readonly [string, string])[]) => ({
  state: { ...rowOf(task), node: awards('TaskAwardDetailPanel', ...won) } as State,
})

export const dailyTasks = [
  dailyTask(['coin', '收集金币20次', 12, 20], 500, 15),
  dailyTask(['feed', '给恐龙喂食2次', 1, 2], 600, 20),
  dailyTask(['hatch', '孵化1只小恐龙', 0, 1], 2, 30, 'gem'),
  dailyTask(['land', '扩建1块领地', 1, 1], 3, 30, 'gem'),
  dailyTask(['friends', '拜访2位好友的公园', 2, 2], 500, 15),
]
export const arenaTasks = [
  arenaTask(['fight', '在竞技场挑战3次', 1, 3], ['ticket', '1'], ['fightFood', '5']),
  arenaTask(['honour', '赢得1场比赛', 0, 1], ['ticket', '2'], ['fightFood', '10']),
  arenaTask(['train', '派恐龙训练1次', 1, 1], ['fightFood', '30']),
]

const tab = (name: string, text: string, chosen: boolean): State => ({ [name]: { pages: { c1: chosen ? 1 : 0 } }, [`${name}.title`]: text })
/**
 * Both lists are filled whichever page is chosen; `viewCtl` alone decides between them, and the
 * marked tab has to agree with it.
 */
export const taskWindow = (page: 0 | 1): State => ({
  '': { pages: { viewCtl: page } },
  'addCoin.label_number': '999.9万',
  'addGem.label_number': '356',
  ...tab('tab_1', '每\n日\n任\n务', page === 0),
  ...tab('tab_2', '竞\n技\n场\n任\n务', page === 1),
  list_daily: { items: dailyTasks },
  list_arena: { items: arenaTasks },
})

/**
 * The size must match the `icon` child it goes into: 60 in a row, 164 on the own card.
 */
const face = (name: keyof typeof busts, size: number) => ({ picture: portrait(busts[name], size) })
type Friend = readonly [name: string, level: number, bust: keyof typeof busts, card: 0 | 1 | 2]
/**
 * Card 0 spreads to nothing, so both badges stay hidden; card 2 adds `vip2: true`, which reveals
 * the second.
 */
const friend = ([nicknameText, level, bust, card]: Friend) => ({
  state: { nicknameText, levelText: String(level), icon: face(bust, 60), ...(card && { [`vip${card}`]: true }) } as State,
})
const people: Friend[] = [
  ['恐龙博士', 26, 'scientist', 2],
  ['小雨', 18, 'keeper', 0],
  ['大山', 31, 'chief', 1],
  ['Momo的快乐恐龙园', 9, 'alien', 0],
  ['果果', 22, 'chef', 0],
]

/** A line of what has happened: the friend's name is white, the rest green or red. */
const line = (before: string, name: string, after: string, bad = false) => {
  const colour = bad ? '#E35038' : '#9AD940'
  const part = (text: string, fill: string) => `<tspan fill="${fill}">${text}</tspan>`
  // Three colours in one field need a drawn text in place of plain words. The field is 767 wide
  // and the picture counts from its middle, so x -383 starts the line at the left edge. The
  // strings enter the markup unchanged and must be valid there.
  return {
    state: {
      msgText: {
        picture: `<text x="-383" y="10" font-size="28" stroke="#6b3f1d" stroke-width="5.600" stroke-linejoin="round" paint-order="stroke">${part(before, colour)}${part(name, '#FFFFFF')}${part(after, colour)}</text>`,
      },
    } as State,
  }
}
const events = [
  line('', '小雨', '已成功为孵化中心孵化加速。'),
  line('', '大山', '收集了你1280金币。', true),
  line('你已成功添加了', '果果', '为好友。'),
  line('', 'Momo的快乐恐龙园', '收集你的金币时被发现，赔偿500金币。'),
  line('', '恐龙博士', '已成功为领地扩建加速。'),
  line('你已成功添加了', '恐龙博士', '为好友。'),
]

/**
 * In the order of the pages 2 to 5 of `TabCtl`, hence `page - 2` below: page 3 gives
 * `stangerList`.
 */
const lists = ['friendList', 'stangerList', 'messageList', 'inviteList']

/** The window of friends on one of its pages. */
export const socialWindow = (page: 1 | 2 | 3 | 4 | 5, empty = false): State => {
  const items = page === 4 ? events : people.map(friend)
  const name = lists[page - 2]
  // Both spellings of the empty controller are set, since the message list listens to `EmptyCtl`
  // and others to `emptyCtl`. `empty` also has to clear the rows and the count, which are separate
  // entries.
  return {
    '': { pages: { TabCtl: page, HasFriendInvite: 1, HasMessage: 1 } },
    [`viewTab_${page}`]: { pages: { button: 1 } },
    friendNumberDisplay: `${empty ? 0 : people.length}/100`,
    'info.icon': face('explorer', 164),
    'info.nicknameText': '快乐的恐龙饲养员',
    'info.levelText': '12',
    'info.idText': '10086521',
    'info.vip1': true,
    'friendList.idText': empty ? '' : '10086',
    [`${name}.list`]: { items: empty ? [] : items },
    [name]: { pages: { emptyCtl: empty ? 1 : 0, EmptyCtl: empty ? 1 : 0 } },
    'friendList.tips': '当前没有好友，请先去社区里添加一些好友吧！',
    'inviteList.tips': '当前没有新的添加好友申请。',
  }
}
