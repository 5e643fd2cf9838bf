import { ImageSource, type Texture, TexturePool, type TextureSource, type WebGLRenderer } from 'pixi.js'

const bytesOf = ({ pixelWidth, pixelHeight }: TextureSource) => 4 * pixelWidth * pixelHeight

/**
 * What lies on the graphics card. Putting a large picture there takes a frame or two, so each stays as long as there is room;
 * after that, those go that haven't been drawn for longest (least recently used). They come back by themselves when they are drawn again.
 */
export class Card {
  /** Bytes that a phone can spare. What is on the screen stays, even where that is more. */
  room = 115e6
  private hasGrown = false
  /** More than fits was on the screen; some of it may have left since. */
  private isOverfull = false
  private readonly coming: Texture[] = []

  constructor(private readonly renderer: WebGLRenderer) {
    const { gl } = renderer
    const { createTexture } = gl
    gl.createTexture = () => {
      this.hasGrown = true
      return createTexture.call(gl)
    }
    // After a loss, PixiJS puts pictures back in the card's first 16 places only, and Firefox has 32: figures in the others stayed black.
    renderer.canvas.addEventListener('webglcontextrestored', () => renderer.resetState())
  }

  /** Puts pictures there before they are needed, one with each drawing. */
  prepare(pictures: readonly Texture[]): void {
    this.coming.push(...pictures)
  }

  afterDrawing(): void {
    const next = this.coming.shift()
    if (next) this.renderer.texture.bindSource(next.source)
    if (this.hasGrown || this.isOverfull) this.isOverfull = !this.makeRoom()
    // PixiJS keeps the textures of words that have gone, for the next ones.
    if (this.hasGrown && this.isOverfull) TexturePool.clear()
    this.hasGrown = false
  }

  /** Says whether all fits now. */
  private makeRoom(): boolean {
    const { texture, gc } = this.renderer
    const all = texture.managedTextures.filter(Boolean)
    let bytes = all.reduce((sum, one) => sum + bytesOf(one), 0)
    const idle = all.filter((one) => one instanceof ImageSource && one._gcLastUsed < gc.now)
    for (const one of idle.sort((one, other) => one._gcLastUsed - other._gcLastUsed)) {
      if (bytes <= this.room) break
      bytes -= bytesOf(one)
      one.unload()
    }
    return bytes <= this.room
  }
}
