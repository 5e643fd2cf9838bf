import { EngineEvent } from './events'
import { loader } from './loader'
import { Node } from './node'
import type { Script } from './script'
import { stage } from './stage'

/** What hangs on the root of a scene; `runtime` is the path under which a script is registered. */
interface SceneFile {
  child: readonly { type: string; props: { runtime: string } }[]
}

const scripts = new Map<string, new () => Script>()

/** Above the interface; touches go through it. */
const scenes = new Node()
scenes.name = 'scenes'
let calls = 0

/** Asks the player, and calls `retry` when he wants another try. */
type Offer = (retry: () => void) => void
let offerRetry: Offer | undefined

/** What happens when a scene's file doesn't come; without it that is only reported. */
export function whenSceneFails(offer: Offer): void {
  offerRetry = offer
}

/** Names the class that scene files mean by a path. */
export function registerScript(path: string, kind: new () => Script): void {
  scripts.set(path, kind)
}

function scriptOf(path: string): new () => Script {
  const kind = scripts.get(path)
  if (!kind) throw new Error(`No script is registered as "${path}".`)
  return kind
}

/**
 * Opens a scene by its file. The old one runs on until the file is there; then it leaves the stage, which disables its scripts, and
 * those of the new one are enabled in the order of the file. The old root is not destroyed: that is left to its scripts.
 */
export function openScene(file: string): void {
  const call = ++calls
  const address = `res/${file}`
  loader.load(address, () => {
    // Meanwhile another one may have been asked for.
    if (call !== calls) return
    const scene = loader.get<SceneFile>(address)
    if (!scene && offerRetry) return offerRetry(() => call === calls && openScene(file))
    if (!scene) throw new Error(`The scene "${file}" can't be loaded.`)
    const kinds = scene.child.filter(({ type }) => type === 'Script').map(({ props }) => scriptOf(props.runtime))
    scenes.removeAll()
    const root = new Node()
    root.name = file
    root.width = stage.width
    root.height = stage.height
    root.on(EngineEvent.resized, null, () => (root.height = stage.height))
    for (const kind of kinds) root.attach(kind)
    if (!scenes.parent) stage.add(scenes)
    scenes.add(root)
  })
}
