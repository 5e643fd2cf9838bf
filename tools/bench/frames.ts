import { AbstractText, type Container, Mesh, NineSliceSprite, Sprite } from 'pixi.js'
import { clock, stage } from '../../src/engine'
import { drawn, timed } from './gpu'

/** Times the game's frames against the plain calls to PixiJS that show the same. */

const frames = 120
const pairsOfEach = 10

const stateOf = (view: Container) => [view.x, view.y, view.scale.x, view.scale.y, view.rotation, view.alpha]
export const isFigure = (view: Container): view is Mesh => view instanceof Mesh && view.geometry.batchMode === 'batch'
const differ = (one: number[], other: number[] = []) => one.some((value, i) => value !== other[i])

export type Call = () => void

function run(calls: Call[]): void {
  for (const call of calls) call()
}

/** What an object shows now. */
const lookOf = (view: Container) => ({
  state: stateOf(view),
  corners: isFigure(view) ? view.geometry.positions : undefined,
  length: view instanceof NineSliceSprite ? view.width : undefined,
  text: view instanceof AbstractText ? view.text : undefined,
  texture: view instanceof Sprite ? view.texture : undefined,
})
type Look = ReturnType<typeof lookOf>

/** The plain calls to PixiJS that take an object from one look to the next. */
function changes(view: Container, { state, corners, length, text, texture }: Look, before?: Look): Call[] {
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
  if (length !== before?.length) calls.push(() => view.destroyed || Object.assign(view, { width: length }))
  if (text !== before?.text) calls.push(() => view.destroyed || Object.assign(view, { text }))
  if (texture !== before?.texture) calls.push(() => view.destroyed || Object.assign(view, { texture }))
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

/**
 * Plays some frames, and returns for each the calls that show the same; those of the first set all as it was at the start. `more` adds
 * those for what the looks don't tell.
 */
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
  return recorded
}

export async function timeFrames(recorder = record, recordings = 20) {
  const pairs = []
  for (let i = 0; i < recordings; i++) {
    const [start, ...recorded] = await recorder()
    const replay = (frame: number) => run(recorded[frame])
    // Not timed: it pays for the rubbish that recording leaves.
    await draw(frames, replay)
    for (let j = 0; j < pairsOfEach; j++) {
      // Otherwise a text or a bar that changes once would stay as the last replay has left it, and cost nothing.
      await draw(1, () => run(start))
      const bare = await timed(() => draw(frames, replay))
      const game = await timed(() => draw(frames, () => clock.step()))
      pairs.push({ game: game / frames, bare: bare / frames })
    }
  }
  return pairs
}
