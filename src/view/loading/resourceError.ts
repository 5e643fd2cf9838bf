import { Picture, stage, Words } from '../../engine'

/** The end of a start that lacks files. It needs no package, and nothing tries again. */
export function showResourceError(): void {
  const words = stage.add(new Words('当前网络不佳，请关闭小程序后重试！', { colour: '#FFFFFF', font: 'Arial', size: 32 }))
  words.move((stage.width - words.width) / 2, (stage.height - words.height) / 2 - 20)
  const button = new Picture()
  button.load('res/plat/button.png', () => stage.add(button).move((stage.width - button.width) / 2, words.y + words.height + 10))
}
