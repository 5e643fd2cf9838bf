import { type ActionEntry, Const, type HitEntry, type Opponent, type TutorialFight, WinStatus } from '../../../src/model/rules'

/** What a won fight brings. Others bring nothing, and nobody loses any. */
export const honourOfWin = 25

/** What liking one of the best brings. Honour itself is kept for good: a new season doesn't reset it. */
export const coinsOfLike = 100

const side = (nickname: string, level: number, placeId: number, dinosaurId: number): Opponent => ({
  nickname,
  image: 'ui://common/Default_avatar',
  level,
  honor: 0,
  vipType: 0,
  formation: [{ placeId, dinosaurId, dinosaurLevel: 1, skill1Level: 1, skill2Level: 0 }],
})

/** The two fighters' places in the report, and the skill that heals. */
const [own, foe] = [1, 6]
const grazing = 1

type Blow = [actor: number, skill: number, rage: number, target: number, change: number, health: number, luck?: Partial<HitEntry>]
const action = ([A, D, G, E1, E2, E5, luck]: Blow): ActionEntry => ({
  ...{ A, D, G, B: [], C: [], F: [] },
  E: [{ E1, E2, E3: [], E5, E6: false, E7: false, ...luck }],
})

// biome-ignore format: reads as a table
const rounds: Blow[][] = [
  [[foe, 0, 1, own, -180, 612], [own, 0, 3, foe, -150, 348]],
  [[foe, 0, 2, own, -120, 492], [own, grazing, 0, own, 300, 792]],
  [[foe, 0, 3, own, 0, 792, { E6: true }], [own, 0, 1, foe, -100, 248]],
  [[foe, 0, 3, own, -180, 612], [own, 0, 2, foe, -300, 1, { E7: true }]],
]

/** Staged so that each round shows one thing: rage, a skill, a dodge, a critical hit. */
export const tutorialFight: TutorialFight = {
  winStatus: WinStatus.won,
  addHonor: 100,
  leftFightTimes: Const.MaxFightTime,
  refreshTimes: 0,
  ownFormation: [40001, 0, 0, 0],
  adversaryFormation: [0, 40005, 0, 0],
  ownInfo: side('', 1, 1, 40001),
  adversaryInfo: side('酋长', 8, 2, 40005),
  oriHp: [792, 0, 0, 0],
  leftHp: [612, 0, 0, 0],
  report: {
    skillEffectInWarStartList: [],
    warRoundReportList: rounds.map((blows) => ({ S: [], T: blows.map(action), N: [], Z: [] })),
  },
}
