import { type Container, Mesh, NineSliceSprite, Sprite, Texture, type TextureSource } from 'pixi.js'
import type { Node } from './node'
import { stage } from './stage'

/** Pixels on a side of a texture that count as one: a finger is no finer. */
const grain = 8
/** Of 255. Less is a shadow, or the rest of a soft edge. */
const solid = 100

interface Copy {
  pixels: Uint8ClampedArray
  width: number
  height: number
}

/** Small copies of the textures that have been touched. */
const copies = new WeakMap<TextureSource, Copy>()

/** From the graphics card, which has it: unpacking the picture anew would take far longer. */
function copyOf(source: TextureSource): Copy | undefined {
  const page = new Sprite(new Texture({ source }))
  const copy = stage.renderer?.extract.pixels({ target: page, resolution: source.resolution / grain })
  page.destroy({ texture: true })
  if (copy) copies.set(source, copy)
  return copy
}

/** At a place in the texture, from 0 to 1. */
function isSolid({ source }: Texture, u: number, v: number): boolean {
  const copy = copies.get(source) ?? copyOf(source)
  if (!copy) return false
  const { pixels, width, height } = copy
  return pixels[4 * (Math.floor(v * height) * width + Math.floor(u * width)) + 3] >= solid
}

function isSpriteAt({ texture, visualBounds: { minX, minY, maxX, maxY } }: Sprite, x: number, y: number): boolean {
  const [across, down] = [(x - minX) / (maxX - minX), (y - minY) / (maxY - minY)]
  const { x0, y0, x2, y2 } = texture.uvs
  return across >= 0 && across < 1 && down >= 0 && down < 1 && isSolid(texture, x0 + across * (x2 - x0), y0 + down * (y2 - y0))
}

function isMeshAt({ texture, geometry: { positions, uvs, indices } }: Mesh, x: number, y: number): boolean {
  for (let i = 0; i < indices.length; i += 3) {
    const [a, b, c] = [2 * indices[i], 2 * indices[i + 1], 2 * indices[i + 2]]
    const [ax, ay] = [positions[a], positions[a + 1]]
    const [bx, by, cx, cy] = [positions[b] - ax, positions[b + 1] - ay, positions[c] - ax, positions[c + 1] - ay]
    const area = bx * cy - by * cx
    // How much of the way to each of the two other corners.
    const toB = ((x - ax) * cy - (y - ay) * cx) / area
    const toC = ((y - ay) * bx - (x - ax) * by) / area
    if (!(toB >= 0 && toC >= 0 && toB + toC <= 1)) continue
    const along = (axis: 0 | 1) => uvs[a + axis] + toB * (uvs[b + axis] - uvs[a + axis]) + toC * (uvs[c + axis] - uvs[a + axis])
    if (isSolid(texture, along(0), along(1))) return true
  }
  return false
}

function isViewAt(view: Container, x: number, y: number): boolean {
  if (view instanceof Sprite) return isSpriteAt(view, x, y)
  if (view instanceof Mesh) return isMeshAt(view, x, y)
  return view instanceof NineSliceSprite && view.containsPoint({ x, y })
}

/** An alpha hit test: whether a node shows something solid at one of its own points, by itself and not by what it holds. */
export function isDrawnAt(node: Node, x: number, y: number): boolean {
  const { view, children } = node
  if (isViewAt(view, x, y)) return true
  // Pictures and figures have parts that are no objects of their own.
  const parts = view.children.length > children.length ? view.children.filter((part) => children.every((child) => child.view !== part)) : []
  return parts.some((part) => isViewAt(part, (x - part.x) / part.scale.x, (y - part.y) / part.scale.y))
}
