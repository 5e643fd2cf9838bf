import { Global } from '../../core/Global'
import { EngineEvent, loader, type Node, Picture, stage, Words } from '../../engine'
import { Shade } from '../../kit'
import { Plat } from '../../platform/Plat'

/** What a start says when files don't come. It needs no package. */

const keptInMiddle = <T extends Node>(node: T): T => node.on(EngineEvent.resized, null, (higher: number) => (node.y += higher / 2))

/** A tap anywhere tries again, since the picture might not come either. */
export function offerAnotherTry(retry: () => void): void {
  // Over a start that stands still, the app's splash screen would stay for ever.
  Plat.instance.hideSplash()
  const shade = stage.add(new Shade().cover())
  const words = stage.add(new Words('当前网络不佳，请点击屏幕重试！', { colour: '#FFFFFF', font: 'Arial', size: 32 }))
  keptInMiddle(words.move((stage.width - words.width) / 2, (stage.height - words.height) / 2 - 20))
  const picture = stage.add(new Picture())
  // Before the list of versions has come, no picture is found. Below the words, a dinosaur runs on the way to a park.
  if (loader.get(Global.VERSIONS))
    picture.load('res/plat/button.png', () => keptInMiddle(picture.move((stage.width - picture.width) / 2, words.y - picture.height - 10)))
  shade.once(EngineEvent.tap, null, () => {
    for (const node of [words, picture, shade]) node.destroy()
    retry()
  })
}

/** Fetches files without which nothing goes on, as often as the player asks for them. */
export async function fetchNeeded(files: readonly string[]): Promise<void> {
  await loader.loaded(files)
  if (files.every((file) => loader.get(file))) return
  await new Promise<void>(offerAnotherTry)
  await fetchNeeded(files)
}
