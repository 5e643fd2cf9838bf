import { EngineEvent, type Node, Picture, stage, Words } from '../../engine'
import { Shade } from '../../kit'

/** What a start says when files don't come. It needs no package. */

const keptInMiddle = <T extends Node>(node: T): T => node.on(EngineEvent.resized, null, (higher: number) => (node.y += higher / 2))

function tell(message: string): Words {
  const words = stage.add(new Words(message, { colour: '#FFFFFF', font: 'Arial', size: 32 }))
  return keptInMiddle(words.move((stage.width - words.width) / 2, (stage.height - words.height) / 2 - 20))
}

/** Not even the loading screen has come: this is the end, and nothing tries again. */
export function showResourceError(): void {
  const words = tell('当前网络不佳，请关闭小程序后重试！')
  const button = new Picture()
  button.load('res/plat/button.png', () =>
    stage.add(keptInMiddle(button)).move((stage.width - button.width) / 2, words.y + words.height + 10),
  )
}

/** Over the loading screen. A tap anywhere tries again, since the picture of a button might not come either. */
export function offerAnotherTry(retry: () => void): void {
  const shade = stage.add(new Shade().cover())
  const words = tell('当前网络不佳，请点击屏幕重试！')
  shade.once(EngineEvent.tap, null, () => {
    words.destroy()
    shade.destroy()
    retry()
  })
}
