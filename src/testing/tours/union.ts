/*
 * Leads to the windows of the unions, for two kinds of player. Stops made by outside begin without
 * a union and go through its button in the park; those made by inVillage enter as a chief and
 * start from a building or the bar. Both then follow a list of steps, tapped in order.
 */
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { unionRules } from '../../model/rules'
import type { Game } from '../game'
import { askAside, beFree, enterAsChief, goHome, rowOf, tapBuilding } from '../union'
import type { Stop } from './Stop'

/** The name of something to tap, or a row of a list. */
type Step = string | [list: string, row: number]

async function follow(game: Game, steps: Step[]): Promise<void> {
  // A string is tapped as it stands, while a pair such as ['memberList', 1] is first turned by
  // rowOf into the row to tap.
  for (const step of steps) await game.tap(typeof step === 'string' ? step : rowOf(...step), 1600)
}

/**
 * Has no way out of its own, so Walker taps the close buttons.
 */
const outside = (kind: ViewType, ...steps: Step[]): Stop => ({
  kind,
  async reach(game) {
    await beFree(game)
    await follow(game, ['union', ...steps])
  },
})

/** The first tap is on a building, or on the bar. */
const inVillage = (kind: ViewType, first: string, ...steps: Step[]): Stop => ({
  kind,
  async reach(game) {
    await enterAsChief(game)
    // Posted on the way to each village window, so that the board holds a message of the greatest
    // allowed length when unionBoard is reached.
    await askAside('/guild/msgBoard/create', { content: '字'.repeat(unionRules.longestMessage) })
    // For example, bottomPanel/messageBoard is tapped as a button, while unionHall goes to
    // tapBuilding.
    await (first.startsWith('bottomPanel') ? game.tap(first) : tapBuilding(game, first))
    await follow(game, steps)
  },
  // Closing windows alone would leave the game in the village, and the next stop begins in the
  // park.
  async leave(game) {
    windows.clearViews()
    await goHome(game)
  },
})

export const unionTour: readonly Stop[] = [
  outside(ViewType.unionListWin),
  outside(ViewType.lookUnionInfo, ['unionList/list', 0]),
  outside(ViewType.createUnionWin, 'createBtn'),
  { ...inVillage(ViewType.lookSelfUnionInfo, 'unionHall'), pages: ['dailyRecordBtn'] },
  inVillage(ViewType.desWin, 'unionHall', 'desBtn'),
  inVillage(ViewType.confirmWin, 'unionHall', ['memberList', 1], 'outBtn'),
  inVillage(ViewType.changeUnionName, 'unionHall', 'changeNameBtn'),
  inVillage(ViewType.unionManager, 'unionHall', 'manageBtn'),
  inVillage(ViewType.unionOperateWin, 'unionHall', ['memberList', 1]),
  inVillage(ViewType.AppointWin, 'unionHall', ['memberList', 1], 'appointmentBtn'),
  inVillage(ViewType.ALTAR, 'unionAltar'),
  inVillage(ViewType.TECH, 'unionTech'),
  inVillage(ViewType.TECH_INFO, 'unionTech', ['techList', 0]),
  inVillage(ViewType.UnionShop, 'unionShop'),
  inVillage(ViewType.unionBoard, 'bottomPanel/messageBoard'),
  inVillage(ViewType.unionActivity, 'unionTask'),
  inVillage(ViewType.activityAwardRec, 'unionTask', 'box1'),
  inVillage(ViewType.preViewUnionActivity, 'unionTask', 'previewBtn'),
  { ...inVillage(ViewType.unionRankWin, 'bottomPanel/unionRankBtn'), pages: ['UnionRankWin/unionRank', 'lastRankBtn'] },
  inVillage(ViewType.unionGift, 'giftBtn'),
]
