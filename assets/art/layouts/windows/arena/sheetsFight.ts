/*
 * Builds the sample states of the fight window: eight fighters in their places, a panel for each
 * player and, for a finished fight, the result above them. Each fighter goes through cell to
 * become a state, field joins the cells into one picture, and fight adds the panels around it. The
 * keys of fight and result don't overlap, so a sheet can simply spread one after the other.
 */
import { effects } from '../../../scenes'
import { type Point, place } from '../../../svg'
import type { State } from '../../draw'
import type { Samples } from '../../show'
import { beast, filled, inside, somebody, under } from './samples'

/** Who fights, from place 1 to 8. */
const fighters: readonly (readonly [species: string, health: number, most: number, rage: number, buffs: readonly string[]])[] = [
  ['Triceratops', 2410, 3210, 2, ['buff_defence']],
  ['Ankylosaurus', 1560, 2990, 3, ['buff_defence', 'buff_heal']],
  ['Tyrannosaurus', 2890, 3020, 1, ['buff_attack']],
  ['Diplodocus', 760, 3168, 0, []],
  ['Stegosaurus', 3108, 3108, 1, []],
  ['Pachycephalosaurus', 940, 2640, 2, ['buff_harm']],
  ['Spinosaurus', 2460, 3360, 3, []],
  ['Velociraptor', 2324, 2324, 0, ['buff_attack', 'buff_heal', 'buff_defence']],
]
/**
 * Upper left corners of the cells, matched by index with fighters and rows: the first four stand
 * on the left, the last four on the right. A further fighter needs an entry in both lists.
 */
const columns = [315, 315, 15, 15, 719, 719, 1019, 1019]
const rows = [-510, -260, -510, -260, -260, -510, -260, -510]

/**
 * The page is also the index of the bar to fill, so yellow, red and green must keep this order:
 * 2410 of 3210 is 0.75 and gives page 2, 1560 of 2990 gives 0, 760 of 3168 gives 1. filled keeps a
 * bar at least as wide as it is high, so without rage the power bar has to be switched off. What
 * happens comes last and wins over equal keys.
 */
const cell = ([species, health, most, rage, buffs]: (typeof fighters)[number], i: number, happens: State = {}): State => {
  const part = health / most
  const page = part > 0.7 ? 2 : part > 0.3 ? 0 : 1
  return {
    '': { pages: { hpCtl: page } },
    ...filled('reduceProgress', [200, 28], Math.min(1, part + 0.1)),
    ...filled(['progress_yellow', 'progress_red', 'progress_green'][page], [200, 28], part),
    ...filled('progress_power', [168, 15], rage / 3),
    ...(rage === 0 && { 'progress_power.bar': false }),
    hpValue: `${health}/${most}`,
    aniNode: { picture: beast(species, i < 4 ? 1.7 : -1.7, i / 8) },
    buffNode: inside(
      buffs.map((icon, at) => ({ component: 'DinosaurFightBuffIcon', at: [at * 40, 0], state: { icon: { icon } } })),
      [200, 36],
    ),
    ...happens,
  }
}

/**
 * Keyed by the index in fighters, from 0. A place without an entry passes undefined, and cell then
 * falls back to an empty state.
 */
const happening: Record<number, State> = {
  0: { addedValue: { shown: true, text: '+300' } },
  4: { dogedTips: true },
  5: { reduceValue: { shown: true, text: '-640' }, critTips: { shown: true, at: [150, 24] } },
}

/**
 * Cells shrink in steps of a tenth below a height of 750 and never grow beyond full size: 620
 * gives 0.8, 1000 gives 1.
 */
const field = (height: number): State => {
  const scale = Math.min(1, Math.floor((10 * height) / 750) / 10)
  const cells = fighters.map((fighter, i) => ({
    component: 'DinosaurFightCell',
    at: [columns[i], rows[i]] as Point,
    scale,
    state: cell(fighter, i, happening[i]),
  }))
  // inside shifts the cells by half of 1300 and 100, so the blow subtracts the same 650 and 50 to
  // meet the fighter at index 5, at (219, -415). It comes after the cells and is painted over
  // them.
  const { picture } = inside(cells, [1300, 100])
  const blow = place(719 + 150 - 650, rows[5] + 145 - 50, effects.hit.frames[4])
  return { aniNode: { picture: `${picture}${blow}` } }
}

const fight = (height = 750): State => ({
  ...field(height),
  roundTitle: '8',
  ...under('leftPanel', { image: somebody('explorer'), name: '小雨', level: '等级12', honorValue: '1280' }),
  ...under('rightPanel', { image: somebody('chief'), name: '恐龙博士爱...', level: '等级60', honorValue: '12800' }),
  leftPanel: { pages: { vipCtl: 2 } },
  rightPanel: { pages: { vipCtl: 1 } },
})

const changes: readonly (readonly [string, number, number, number])[] = [
  ['三角龙', 3210, 2410, 3210],
  ['甲龙', 2990, 1560, 2990],
  ['霸王龙', 2890, 2890, 3020],
  ['副栉龙', 760, 1060, 3168],
]
/**
 * count drops rows from the end; the others stand 54 apart. From 3210 to 2410 the change reads
 * -800, an unchanged 2890 reads -0, and 760 to 1060 reads +300.
 */
const result = (page: 0 | 1 | 2, count = 4): State => {
  const path = 'resultPanel.content'
  return {
    resultPanel: true,
    [path]: { pages: { resultCtl: page } },
    ...under(path, {
      honorValue: '1305',
      addedHonorValue: page ? '+0' : '+25',
      hpNode: inside(
        changes.slice(0, count).map(([name, before, after, most], i) => ({
          component: 'DinosaurFightResultHpChangePnanel',
          at: [-294, 27 + i * 54],
          state: {
            name,
            hpValue: `${after}/${most}`,
            changeValue: after > before ? `+${after - before}` : after === before ? '-0' : `${after - before}`,
            ...filled('progress_original', [220, 30], before / most),
            ...filled('progress_final', [220, 30], after / most),
          },
        })),
      ),
    }),
  }
}

/**
 * fight doesn't know the stage, so a sheet with its own height gives it twice.
 */
export const fightSheets: Samples = {
  fight: { component: 'DinosaurFightWin', full: true, state: fight() },
  fightLow: { component: 'DinosaurFightWin', full: true, state: fight(620), stage: [1334, 620] },
  fightHigh: { component: 'DinosaurFightWin', full: true, state: fight(1000), stage: [1334, 1000] },
  fightWon: { component: 'DinosaurFightWin', full: true, state: { ...fight(), ...result(0) } },
  fightLost: { component: 'DinosaurFightWin', full: true, state: { ...fight(), ...result(1, 3) } },
}
