import { BitmapText, Container, Graphics, Mesh, NineSliceSprite, Sprite, Text } from 'pixi.js'

/** What makes a bare object like this one, also after it has gone. */
function single(view: Container): () => Container {
  if (view instanceof Text || view instanceof BitmapText) {
    const [Kind, text, style] = [view instanceof Text ? Text : BitmapText, view.text, view.style.clone()]
    return () => new Kind({ text, style: style.clone() })
  }
  if (view instanceof Graphics) {
    const { width, height } = view
    return () => new Graphics().rect(0, 0, width, height).fill('white')
  }
  if (view instanceof NineSliceSprite) {
    const { texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height } = view
    return () => new NineSliceSprite({ texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height })
  }
  const texture = view instanceof Sprite || view instanceof Mesh ? view.texture : undefined
  return () => (texture ? new Sprite(texture) : new Container())
}

/** What makes a bare copy of a container with all that it holds, also after that has gone. */
export function copyOf(view: Container): () => Container {
  const [make, children, { x, y, visible }] = [single(view), view.children.map(copyOf), view]
  const mask = view.children.indexOf(view.mask as Container)
  return () => {
    const copy = Object.assign(make(), { x, y, visible, allowChildren: true })
    for (const child of children) copy.addChild(child())
    if (mask >= 0) copy.mask = copy.children[mask]
    return copy
  }
}
