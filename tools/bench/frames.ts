import { AbstractText, type Container, Mesh } from 'pixi.js'
import { clock, stage } from '../../src/engine'
import { drawn, timed } from './gpu'

/** Times the game's frames against the plain calls to PixiJS that show the same. */

const frames = 120
const pairsOfEach = 10

const stateOf = (view: Container) => [view.x, view.y, view.scale.x, view.scale.y, view.rotation, view.alpha]
export const isFigure = (view: Container): view is Mesh => view instanceof Mesh && view.geometry.batchMode === 'batch'
const differ = (one: number[], other: number[] = []) => one.some((value, i) => value !== other[i])

export type Call = () => void

/** What an object shows now. */
const lookOf = (view: Container) => ({
  state: stateOf(view),
  corners: isFigure(view) ? view.geometry.positions : undefined,
  text: view instanceof AbstractText ? view.text : undefined,
})
type Look = ReturnType<typeof lookOf>

/** The plain calls to PixiJS that take an object from one look to the next. */
function changes(view: Container, { state, corners, text }: Look, before?: Look): Call[] {
  const calls: Call[] = []
  const [x, y, scaleX, scaleY, rotation, alpha] = state
  const buffer = isFigure(view) && view.geometry.getBuffer('aPosition')
  if (differ(state, before?.state))
    calls.push(() => {
      if (view.destroyed) return
      view.position.set(x, y)
      view.scale.set(scaleX, scaleY)
      view.rotation = rotation
      view.alpha = alpha
    })
  if (buffer && corners && corners !== before?.corners)
    calls.push(() => {
      if (!view.destroyed) buffer.data = corners
    })
  if (text !== before?.text) calls.push(() => view.destroyed || Object.assign(view, { text }))
  return calls
}

/** Draws frames. As in the browser, promises are kept between them: walkers get their ways by those. */
async function draw(count: number, prepare: (frame: number) => void): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    prepare(frame)
    await null
    stage.draw()
  }
}

/** Plays some frames, and returns for each the calls that show the same. `more` adds those for what the looks don't tell. */
export async function record(more = (): Call[] => []): Promise<Call[][]> {
  const known = new Map<Container, Look>()
  const recorded: Call[][] = []
  await draw(frames + 1, () => {
    clock.step()
    recorded.push([
      ...more(),
      ...drawn(stage.view).flatMap((view) => {
        const [before, look] = [known.get(view), lookOf(view)]
        known.set(view, look)
        return changes(view, look, before)
      }),
    ])
  })
  return recorded.slice(1)
}

export async function timeFrames(recorder = record, recordings = 20) {
  const pairs = []
  for (let i = 0; i < recordings; i++) {
    const recorded = await recorder()
    const replay = (frame: number) => {
      for (const call of recorded[frame]) call()
    }
    // Not timed: it pays for the rubbish that recording leaves.
    await draw(frames, replay)
    for (let j = 0; j < pairsOfEach; j++) {
      const bare = await timed(() => draw(frames, replay))
      const game = await timed(() => draw(frames, () => clock.step()))
      pairs.push({ game: game / frames, bare: bare / frames })
    }
  }
  return pairs
}
