import { type Container, Texture, TexturePool, type TextureSource, type WebGLRenderer } from 'pixi.js'
import { loader, stage } from '../../src/engine'

/** Makes the browser look like a phone, and counts what is asked of the graphics card. */

const { prototype } = WebGL2RenderingContext
const { getParameter } = prototype
prototype.getParameter = function (name: number) {
  return name === this.MAX_TEXTURE_IMAGE_UNITS ? 16 : getParameter.call(this, name)
}

/** Nothing is really drawn: without a graphics card, that would keep all cores busy and disturb what is to be measured. */
let calls = 0
for (const name of ['drawElements', 'drawArrays', 'drawElementsInstanced', 'drawArraysInstanced'] as const) prototype[name] = () => calls++
prototype.clear = () => {}

const renderer = () => stage.renderer as WebGLRenderer

export function drawCalls(): number {
  calls = 0
  stage.draw()
  return calls
}

const onCard = () => renderer().texture.managedTextures.filter(Boolean)
const megabytes = (all: TextureSource[]) => all.reduce((sum, one) => sum + one.pixelWidth * one.pixelHeight * 4, 0) / 1e6

/** MB of the textures that lie on the graphics card, and of those among them that the last drawing has used. */
export const textureMemory = () => ({
  held: megabytes(onCard()),
  used: megabytes(onCard().filter((one) => one._gcLastUsed === renderer().gc.now)),
})

/** Loaded pictures count whether they lie on the card or not: that depends on who happened to walk into view. */
export function textureCount(): number {
  // PixiJS keeps spare textures for words, one of each size that chance has asked for. One that isn't given back still counts.
  TexturePool.clear()
  const files = [...(Reflect.get(loader, 'files') as Map<string, unknown>).values()]
  return new Set([...onCard(), ...files.flatMap((file) => (file instanceof Texture ? file.source : []))]).size
}

/** Script time in ms. Reading a pixel first lets earlier drawing end, which would otherwise stall the script. */
export async function timed(work: () => unknown): Promise<number> {
  const { gl } = renderer()
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4))
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** All that is drawn of a container, itself first. */
export const drawn = (view: Container): Container[] => (view.visible ? [view, ...view.children.flatMap(drawn)] : [])
