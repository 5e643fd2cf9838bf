/*
 * Checks how scenes replace each other, how they lie on the stage, and what happens when one can't
 * be opened. A mocked `fetch` serves scene files made from lists of script paths, and the scripts
 * write what they do into a shared list, whose order the tests compare. Stage, script registry and
 * list are shared by the tests, so the hook clears the scenes and the list in between.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { clock, event, Node, openScene, registerScript, Script, stage, whenSceneFails } from './index'

const disposed = event('DISPOSE')
const told: string[] = []
const sceneNode = () => stage.children.find(({ name }) => name === 'scenes')

/** Ends its scene as every view does: it raises its last event, and the root goes in the next turn. */
class View extends Script {
  override onEnable() {
    told.push(`${this.owner.name}: view`)
    this.owner.on(disposed, this, () => told.push(`${this.owner.name}: disposed`))
  }
  override onDisable() {
    this.owner.raise(disposed)
    clock.delay(0, () => this.owner.destroy())
  }
}
/**
 * Looks for the view while being enabled. In A.scene the glue comes first and still finds it, so
 * the scripts of a node have to be attached before the first one is enabled.
 */
class Glue extends Script {
  override onEnable() {
    told.push(`${this.owner.name}: glue, ${this.owner.script(View) ? 'with' : 'without'} its view`)
  }
}

afterEach(() => {
  vi.restoreAllMocks()
  // Scripts that end here still write to the list and put off destroying their roots. The step
  // runs what was put off, and the list is emptied last.
  sceneNode()?.removeAll()
  clock.step()
  told.length = 0
})

/** Serves scenes; each has the scripts whose paths are given. */
function serve(scenes: Record<string, string[]>) {
  vi.spyOn(window, 'fetch').mockImplementation(async (address) => {
    // Leaves the part after '/res/'; a name that isn't in the record gets status 404.
    const scripts = scenes[String(address).replace(/^.*\/res\//, '')]
    return new Response(JSON.stringify({ child: scripts?.map((runtime) => ({ type: 'Script', props: { runtime } })) }), {
      status: scripts ? 200 : 404,
    })
  })
}

test('a scene runs on until the next one is there; its scripts end before the new ones begin, in the order of the file', async () => {
  // Registrations aren't undone, and the later tests rely on 'test/View' from here.
  registerScript('test/View', View)
  registerScript('test/Glue', Glue)
  serve({ 'A.scene': ['test/Glue', 'test/View'], 'B.scene': ['test/View', 'test/Glue'] })
  openScene('A.scene')
  expect(told).toEqual([])
  await vi.waitFor(() => expect(told).toEqual(['A.scene: glue, with its view', 'A.scene: view']))
  const old = sceneNode()?.childAt(0)
  told.length = 0
  // Two openings in a row: only the later one may show, so A must not begin a second time.
  openScene('A.scene')
  openScene('B.scene')
  expect(old?.onStage).toBe(true)
  await vi.waitFor(() => expect(told).toEqual(['A.scene: disposed', 'B.scene: view', 'B.scene: glue, with its view']))
  // The view destroys its root through a delay, so the old scene is gone only after the clock
  // moves.
  clock.step()
  expect([old?.destroyed, sceneNode()?.count]).toEqual([true, 1])
})

test('scenes lie above the interface and let touches through; one that is missing is reported and changes nothing', async () => {
  serve({ 'C.scene': ['test/View'], 'D.scene': ['test/Nobody'] })
  const reported = vi.spyOn(window, 'reportError').mockImplementation(() => {})
  openScene('C.scene')
  await vi.waitFor(() => expect(told.length).toBe(1))
  // Lies under the scenes and takes every point, so picking it shows that the scene above lets
  // touches through.
  const below = stage.addAt(new Node(), 0)
  below.hitArea = () => true
  expect(stage.pick(5, 5)).toBe(below)
  // D.scene arrives but names a script that nobody registered; E.scene isn't served at all. Each
  // adds one report.
  for (const [i, file] of ['D.scene', 'E.scene'].entries()) {
    openScene(file)
    await vi.waitFor(() => expect(reported).toHaveBeenCalledTimes(i + 1))
  }
  expect([told.length, sceneNode()?.childAt(0)?.name]).toEqual([1, 'C.scene'])
  below.destroy()
})

test('a scene whose file does not come is opened by another try', async () => {
  const offer = vi.fn()
  whenSceneFails(offer)
  serve({})
  openScene('F.scene')
  await vi.waitFor(() => expect(offer).toHaveBeenCalledOnce())
  serve({ 'F.scene': ['test/View'] })
  // The handler was given a function that tries again; by now the file is served.
  offer.mock.calls[0][0]()
  await vi.waitFor(() => expect(sceneNode()?.childAt(0)?.name).toBe('F.scene'))
})
