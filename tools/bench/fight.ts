import { Container, Sprite, type Texture } from 'pixi.js'
import { parseReport } from '../../src/controller/arena/report'
import { notify } from '../../src/core/facade'
import { NoteName } from '../../src/core/NoteName'
import { ViewType } from '../../src/core/ViewType'
import { findDeep } from '../../src/kit'
import { summaryOf } from '../../src/model/opponents'
import { PlayerManager } from '../../src/model/PlayerManager'
import { type ActionEntry, knockedOut, type RoundEntry, WinStatus } from '../../src/model/rules'
import type { PlaybackArguments } from '../../src/model/vo'
import { find } from '../../src/testing/screen'
import type { UI_DinosaurFightCell } from '../../src/ui'
import { PopupManager } from '../../src/view/windows/PopupManager'
import { type Figure, ratio } from './figure'
import { type Call, record, timeFrames } from './frames'
import { drawn, textureMemory } from './gpu'
import { startInCrowd } from './park'
import { play } from './play'

/** What a fight of eight costs. */

const places = [1, 5, 2, 6, 3, 7, 4, 8]
const skills = 20

const side = (...models: number[]) =>
  summaryOf({
    ...{ nickname: '酋长', image: 'res/icons/head.png', level: 30, honor: 0, vipType: 0 },
    formation: models.map((dinosaurId, i) => ({ placeId: i + 1, dinosaurId, dinosaurLevel: 20, skill1Level: 1, skill2Level: 1 })),
  })

/** As in a real fight, every fourth action is a skill, here against all four. The skills take turns, so that all their films play. */
function round(number: number, isLast: boolean): RoundEntry {
  // With eight actions a round, `turn` numbers them through the whole fight. Round 0 has skills 1
  // and 2 at i = 0 and 4, round 1 has 3 and 4 at i = 1 and 5. Ten rounds therefore show each of
  // the twenty skills once.
  const T = places.map((A, i): ActionEntry => {
    const turn = places.length * number + i
    const D = i % 4 === number % 4 ? 1 + (Math.floor(turn / 4) % skills) : 0
    // Slots 1 to 4 face slots 5 to 8. For A = 1 the foes are 5, 6, 7, 8: a skill takes all four, a
    // plain action just slot 5.
    const foes = places.filter((place) => place > 4 !== A > 4).slice(0, D ? 4 : 1)
    // Spreads the values from 500 to 3499, the same in each run: turn 10 gives 500 + 3170 % 3000 =
    // 670. Just the last action of the last round gets `knockedOut`.
    const E5 = isLast && i === places.length - 1 ? knockedOut : 500 + ((317 * turn) % 3000)
    const E = foes.map((E1) => ({ E1, E2: -100 - turn, E3: D ? [{ P1: E1, P2: 18, P3: 2, P4: [E1] }] : [], E5, E6: false, E7: i === 1 }))
    return { A, D, G: number % 4, B: [], C: [], E, F: [] }
  })
  return { S: [], T, N: [], Z: places.map((Z1) => ({ Z1, Z2: 2 })) }
}

async function openFight(length: number): Promise<void> {
  // The panels have left the screen for the arena's windows before it.
  notify(NoteName.ENTER_POPWINDOW_MODE)
  await play(1000)
  const warRoundReportList = Array.from({ length }, (_, i) => round(i, i === length - 1))
  const { rounds } = parseReport({ skillEffectInWarStartList: [], warRoundReportList })
  const [left, right] = [side(40001, 40003, 40008, 40077), side(40005, 40010, 40012, 40082)]
  const result = [{ dinoId: 40001, slotId: 1, originalHP: 900, finalHP: knockedOut, MaxHP: 900 }]
  const args: PlaybackArguments = [rounds, [], left, right, WinStatus.draw, 0, result, false]
  PlayerManager.instance.arenaGuideFinished = true
  PopupManager.instance.openWindow(ViewType.dinosaurFightWin, false, ...args)
}

/** From the countdown to the result. */
export async function watchFight(length = 1, look = () => {}): Promise<void> {
  await openFight(length)
  // The result panel marks the end of the fight. `look` runs after each step of 100 ms, so a peak
  // between two steps goes unseen.
  while (!find('resultPanel')) {
    await play(100)
    look()
  }
  PopupManager.instance.disposeAll()
  notify(NoteName.DISPOSE_ALL_WINDOW)
}

/**
 * Films and the icons of buffs come and go, and are over when a recording is played again: plain sprites stand in for those that
 * come during it, in the same cell. Returns what records one frame of a cell.
 */
function passersOf({ m_effectNode, m_buffNode }: UI_DinosaurFightCell, standIns: Container): () => Call[] {
  const sprites = () => [m_effectNode, m_buffNode].flatMap(({ node }) => drawn(node.view)).filter((view) => view instanceof Sprite)
  const earlier = sprites()
  let last: Texture[] = []
  return () => {
    const textures = sprites().flatMap((sprite) => (earlier.includes(sprite) ? [] : sprite.texture))
    // Textures are compared by identity and order. An unchanged frame yields no call, so the bare
    // replay does no needless work.
    const isSame = textures.length === last.length && textures.every((texture, i) => texture === last[i])
    last = textures
    return isSame ? [] : [() => show(standIns, textures)]
  }
}

function show(standIns: Container, textures: Texture[]): void {
  const { children } = standIns
  // Spare sprites are destroyed from the end and the others reused: going from three textures to
  // one destroys two, going back adds two.
  while (children.length > textures.length) children.at(-1)!.destroy()
  for (const [i, texture] of textures.entries()) Object.assign(children[i] ?? standIns.addChild(new Sprite()), { texture })
}

async function recordWithPassers(cells: UI_DinosaurFightCell[], standIns: Container[]): Promise<Call[][]> {
  const passers = cells.map((cell, i) => passersOf(cell, standIns[i]))
  const recorded = await record(() => passers.flatMap((look) => look()))
  recorded.at(-1)!.push(...standIns.map((one) => () => show(one, [])))
  return recorded
}

export async function fightFigures(): Promise<Figure[]> {
  await startInCrowd()
  let used = 0
  await watchFight(10, () => {
    used = Math.max(used, textureMemory().used)
  })
  await play(1000)

  await openFight(100)
  await play(3000)
  const cells = places.map((slot) => findDeep(`slot${slot}`) as UI_DinosaurFightCell)
  const standIns = cells.map(({ node }) => node.view.addChild(new Container()))
  const pairs = await timeFrames(() => recordWithPassers(cells, standIns))
  PopupManager.instance.clearViews()
  return [
    ratio('frame of a fight of eight, against bare PixiJS', 1.4, pairs),
    { what: 'textures drawn at one time in a fight, MB', value: used, budget: 120 },
  ]
}
