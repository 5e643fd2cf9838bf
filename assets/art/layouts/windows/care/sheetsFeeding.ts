/*
 * Builds the sample states for the kitchen, the dining room and the small windows about patrols.
 * offer and patrol each make the state of one list item, and kitchen and the dining room sheet put
 * these items into their lists. Figures are drawn into pictures here, because the layouts leave
 * only a place for them.
 */
import { pose } from '../../../creature'
import { people } from '../../../people'
import { place } from '../../../svg'
import { draw, type State } from '../../draw'
import { purse, type Sheet, sheet, under } from './samples'

/**
 * kind is the page of the price: 0 for coins, 1 for gems, 2 for a film, where the price given
 * isn't shown. A left of 5 ends up behind the text about today's amount.
 */
const offer = (picture: string, food: number, kind: number, price: string, left = '') => ({
  state: {
    'spriteNode.icon': { icon: picture },
    'condition_1.value': `食物+${food}`,
    'condition_2.leftTime': left && `本日可加工数量:${left}`,
    priceNode: { pages: { goodType: kind } },
    'priceNode.price': price,
  } as State,
})
const offers = [
  [offer('herb', 1, 2, '0', '5'), offer('lettuce', 5, 0, '1200', '10'), offer('steak', 20, 0, '4800'), offer('bluefish', 50, 1, '25')],
  [offer('ham', 10, 2, '0', '3'), offer('drumstick', 100, 0, '3.5万', '10'), offer('steak', 500, 1, '45')],
]
/**
 * One number moves everything together: the offers, the kind of food in the counter and the chosen
 * tab, whose c1 is 1 while the other's is 0.
 */
const kitchen = (tab: 0 | 1): State => ({
  ...purse,
  list: { items: offers[tab] },
  foodPanel: { pages: { ctl: tab } },
  'foodPanel.label_number': tab ? '1280' : '86',
  tab_1: { pages: { c1: 1 - tab } },
  'tab_1.title': '巡\n逻',
  tab_2: { pages: { c1: tab } },
  'tab_2.title': '战\n斗',
})

const figure = (action: string, x: number, y: number, scale: number) => place(x, y, pose(people.patrol, action, 0.2), scale)
/**
 * false means not tamed yet and 0 means tamed but out of time, so false is tested by itself before
 * any check that treats both alike. 1440 walks and shows its time, 0 stands still with the warning
 * and no description, and false offers taming for X5. The yard is moved by half of 232 and 442 to
 * centre it.
 */
const patrol = (minutes: number | false) => {
  const untamed = minutes === false
  const time = `剩余工作时间:${minutes || 0}分钟`
  const yard = draw('PatrolYard') + figure(minutes ? 'walk_F' : 'idie', 110, 180, 1.5)
  return {
    state: {
      '': { pages: { ctl: untamed ? 1 : 0 } },
      bg: { picture: place(-116, -221, yard) },
      description_node: untamed || minutes > 0,
      ...(minutes && { 'description_node.des': '防止好友收集金币\n几率增加15%' }),
      condition_2: { pages: { conditionCtl: untamed ? 2 : minutes ? 0 : 1 } },
      'condition_2.leftTime': time,
      'condition_2.leftTime_warning': time,
      'condition_2.value': 'X5',
    } as State,
  }
}

const help =
  '巡逻小队会在乐园里走来走去，帮你看好每一枚金币！\n第一次见面时，请用食物驯化它们，之后它们就一直住在餐厅里。\n喂食以后，它们马上出门工作；吃得越多，巡逻的时间就越长。\n有它们在，好友来收金币时就不容易得手。\n时间用完了，它们会回到餐厅休息，等你再来喂食。食物可以在厨房里加工，每天还有免费的一份，别忘了来拿哦！'

/**
 * Four yards of 232 with gaps of 10 fill the list's 958, so the fifth patrol lies beyond its edge.
 */
export const feedingSheets: Record<string, Sheet> = {
  kitchen: sheet('DinosaurKitchenWin', { ...kitchen(0), back: false }),
  kitchenFight: sheet('DinosaurKitchenWin', kitchen(1), [1334, 620]),
  diningRoom: sheet('DinosaurDinnerWin', {
    'foodPanel.label_number': '86',
    list: { items: [patrol(1440), patrol(0), patrol(false), patrol(false), patrol(false)] },
  }),
  feedAmount: sheet('DinosaurDinnerFeedSelectWin', { value: '12' }),
  patrolHelp: sheet('DinosaurDinnerIllustrationWin', { label: help }),
  patrolWarning: sheet('DinosaurPoliceWarningWin', {
    label: '有小恐龙正在巡逻\n要小心哦!',
    ...under('dragArea', { '': { picture: figure('walk_F', 0, 35, 1) } }),
  }),
}
