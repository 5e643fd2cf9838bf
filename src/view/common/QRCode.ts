import qrcode from 'qrcode-generator'
import { type Node, Shape } from '../../engine'

export const QRCode = {
  /** The code of a text on white, at the highest error correction. Its cells are whole pixels, so it may be smaller than asked; it has no margin. */
  create(text: string, colour = '#000000', width = 200, height = 200): Node {
    const code = qrcode(0, 'H')
    // The generator takes each character for one byte.
    code.addData(String.fromCharCode(...new TextEncoder().encode(text)))
    code.make()
    const count = code.getModuleCount()
    const [wide, high] = [Math.floor(width / count), Math.floor(height / count)]
    const shape = new Shape().rect(0, 0, count * wide, count * high, '#FFFFFF')
    for (let row = 0; row < count; row++)
      for (let column = 0; column < count; column++) if (code.isDark(row, column)) shape.rect(column * wide, row * high, wide, high, colour)
    return shape
  },
}
