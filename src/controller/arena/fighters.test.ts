/*
 * Checks the order in which fighters are offered, before and after a formation is saved. It loads
 * a park whose fighters each differ in one respect, asks for the list through the notes and
 * compares ids.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import type { DinosaurInColosseumVO } from '../../model/vo'
import { logIn, morning } from '../../testing/park'

test('fighters are offered by what they are doing, the best first, and follow a saved formation', async () => {
  const { player, load, send, ask, heard } = await logIn()
  const models = [...GameConfigManager.instance.dinosaurInColosseumConfig.values()]
  // All six share one rarity, so just level, experience and status can part them; `rare` stands
  // above them.
  const [plain, twin, practised, senior, placed, away] = models.filter((one) => one.rareType === 2).map((one) => one.id)
  const rare = models.find((one) => one.rareType > 2)!.id
  const fighter = (dinoId: number, level = 1, exp = 0) => ({
    dinoId,
    level,
    exp,
    hp: 9,
    skill1Level: 0,
    skill2Level: 0,
    lastRestoreHpTime: 0,
  })
  load({
    fighterDino: [
      fighter(twin),
      fighter(plain),
      fighter(practised, 1, 5),
      fighter(rare),
      fighter(senior, 2),
      fighter(placed, 9),
      fighter(away),
    ],
    formation: [0, placed, 0, 0],
    trainInfo: [{ trainId: 1, dinosaurId: away, endTime: morning + 60_000 }],
  })
  send(NoteName.REGISTER_HOMESCENE_CMD, true)
  const offered = async () => (await ask<DinosaurInColosseumVO[]>(NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA)).map((one) => one.id)
  // Level puts senior first, then rarity rare, then experience practised. Plain and twin tie and
  // don't follow the order they were loaded in. Placed comes last in spite of level 9, since
  // status counts before level; away is in training and missing.
  expect(await offered()).toEqual([senior, rare, practised, plain, twin, placed])

  send(NoteName.COLOSSEUM_SAVE_FORMATION_OK, { place1: 0, place2: rare, place3: plain, place4: senior })
  expect(player.getFightDinoFormation()).toEqual([0, rare, plain, senior])
  expect(heard(NoteName.COLOSSEUM_SAVE_FORMATION_UPDATE)).toHaveLength(1)
  // Placed has left the formation and leads the idle ones; the three now placed follow, again by
  // level and rarity.
  expect(await offered()).toEqual([placed, practised, twin, senior, rare, plain])
})
