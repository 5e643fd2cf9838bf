/*
 * Builds the sample states of the ranking window, its awards and the small windows around it.
 * player makes one row of the ranking, and own reuses it for the player's own row below a path.
 * tabs chooses which of the two panels is open, and each sheet fills in the keys of that panel.
 */
import type { State } from '../../draw'
import type { Samples } from '../../show'
import { greyed, somebody, under } from './samples'

/**
 * The first three places have pages 0 to 2, and all later ones share page 3. The second place
 * shows the greyed button and must be tested first, as it is also below 4; places 1 and 3 keep the
 * normal button, and from 4 on there is none.
 */
const player = (place: number, name: string, score: string, who: Parameters<typeof somebody>[0], vip: number): State => ({
  '': { pages: { cRank: Math.min(3, place - 1), ctrVip: vip } },
  loader: somebody(who, 58),
  name,
  score,
  place: `${place}`,
  honorBtn: place === 2 ? greyed('ArenaLikeBtn', [130, 64], '点赞') : place < 4,
})

const ranked = [
  player(1, '恐龙博士爱吃鱼', '999.9万', 'scientist', 2),
  player(2, '大山', '12.8万', 'chief', 1),
  player(3, '果果', '9.6万', 'keeper', 0),
  player(4, '阿树', '8.2万', 'chef', 0),
  player(5, '星星', '7.9万', 'alien', 1),
]

/**
 * The pages under the empty key belong to the row itself. They are taken out first, since under
 * would put them at a path that ends in a dot.
 */
const own = (path: string): State => {
  const { '': pages, ...rest } = player(128, '小雨', '1280', 'explorer', 2)
  return { [`${path}.own`]: pages, ...under(`${path}.own`, { ...rest, honorBtn: false }) }
}

/**
 * The button of the open page has c1 at 1 and the other has 0, so the two stay opposite.
 */
const tabs = (page: 0 | 1): State => ({
  '': { pages: { c_panel: page } },
  honorRankPageBtn: { pages: { c1: 1 - page } },
  recAwardPageBtn: { pages: { c1: page } },
})

/**
 * The second picture depends on the exact path, so renaming the panel changes it as well.
 */
const award = (path: string, first: string, second: string): State => ({
  [path]: { pages: { c1: 2 } },
  ...under(path, {
    sicon1: { icon: 'coin' },
    svalue1: first,
    sicon2: { icon: path === 'awardPanel.award1' ? 'gem' : 'fightFood' },
    svalue2: second,
  }),
})

/**
 * Awards fall evenly by rank: the first row gives 100000 and 500, the ninth 28000 and 100. An
 * eleventh row would bring the second value down to 0.
 */
const table = (page: 0 | 1): State => ({
  '': { pages: { c1: page } },
  list: {
    items: ['1', '2', '3', '4-10', '11-20', '21-50', '51-100', '101-500', '501-1000'].map((range, i) => ({
      state: {
        n0: `第${range}名`,
        loader1: { icon: 'coin' },
        value1: `${100000 - i * 9000}`,
        loader2: { icon: page ? 'gem' : 'fightFood' },
        value2: `${500 - i * 50}`,
      },
    })),
  },
})

export const rankSheets: Samples = {
  rank: {
    component: 'ColosseumRankWin',
    state: { ...tabs(0), 'rankPanel.list': { items: ranked.map((state) => ({ state })) }, ...own('rankPanel.selfRank') },
  },
  rankAward: {
    component: 'ColosseumRankWin',
    state: {
      ...tabs(1),
      ...own('awardPanel.selfRank'),
      ...award('awardPanel.award1', '20万', '300'),
      'awardPanel.seasonIndex': '7',
      'awardPanel.award2': { pages: { c1: 1 } },
      'awardPanel.rankIndex': false,
      'awardPanel.rankLabel': false,
      'awardPanel.recBtn2': greyed('ArenaClaimBtn', [220, 70], '领取'),
    },
  },
  rankNone: { component: 'ColosseumRankWin', state: { ...tabs(0), 'rankPanel.selfRank': { pages: { c1: 1 } } } },
  awardTable: { component: 'ColosseumAwardWin', state: table(0) },
  buyFight: {
    component: 'DinosaurPurchaseFightTimesConfirmWin',
    state: { context: '本日挑战次数已用尽，\n是否购买挑战次数继续战斗？', price: '10', 'confirmBtn.title': '确定' },
  },
  confirm: {
    component: 'DinosaurConfirmWin',
    state: { title: '提示', content: '是否补满恐龙生命值后再进行挑战？', 'leftBtn.title': '直接开始', 'rightBtn.title': '一键补血' },
  },
  tickets: { component: 'OneGoodShopWin', state: { value: '120', price: '120' } },
}
