import type { Container, WebGLRenderer } from 'pixi.js'
import { stage } from '../../src/engine'

/** Makes the browser look like a phone, and counts what is asked of the graphics card. */

const { prototype } = WebGL2RenderingContext
const { getParameter } = prototype
prototype.getParameter = function (name: number) {
  return name === this.MAX_TEXTURE_IMAGE_UNITS ? 16 : getParameter.call(this, name)
}

let calls = 0
for (const name of ['drawElements', 'drawArrays', 'drawElementsInstanced', 'drawArraysInstanced'] as const) {
  const draw = prototype[name] as (...args: number[]) => void
  prototype[name] = function (...args: number[]) {
    calls++
    draw.apply(this, args)
  }
}

const renderer = () => stage.renderer as WebGLRenderer

/** Without a graphics card, filling the pixels would take longer than everything that is to be measured. */
export const skipPixels = () => renderer().gl.enable(renderer().gl.RASTERIZER_DISCARD)

export function drawCalls(): number {
  calls = 0
  stage.draw()
  return calls
}

/** The textures that lie on the graphics card. */
export function textures() {
  const all = renderer().texture.managedTextures.filter(Boolean)
  return { count: all.length, megabytes: all.reduce((sum, one) => sum + one.pixelWidth * one.pixelHeight * 4, 0) / 1e6 }
}

/** Script time in ms. Reading a pixel first lets earlier drawing end, which would otherwise stall the script. */
export function timed(work: () => void): number {
  const { gl } = renderer()
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4))
  const start = performance.now()
  work()
  return performance.now() - start
}

/** All that is drawn of a container, itself first. */
export const drawn = (view: Container): Container[] => (view.visible ? [view, ...view.children.flatMap(drawn)] : [])
