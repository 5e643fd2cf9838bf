import { BitmapText, Container, Graphics, Mesh, NineSliceSprite, Sprite, Text } from 'pixi.js'
import { ViewType } from '../../src/core/ViewType'
import { stage } from '../../src/engine'
import { PopupManager } from '../../src/view/windows/PopupManager'
import { type Figure, ratio } from './figure'
import { drawn, textureMemory, timed } from './gpu'
import { play } from './play'

/** What opening a window costs. */

const manager = PopupManager.instance

export const kinds: [ViewType, ...unknown[]][] = [
  [ViewType.shop],
  [ViewType.buildingShop],
  [ViewType.decorationShop],
  [ViewType.keeperShop],
  [ViewType.normalDinoShop],
  [ViewType.warehouse],
  [ViewType.dinosaurInfo, 40001],
  [ViewType.playerInfoWin],
  [ViewType.settingWin],
  [ViewType.alertWin, '提示', '金币不足'],
]

export const open = ([kind, ...args]: (typeof kinds)[number]) => manager.openWindow(kind, false, ...args)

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

function copyOf(view: Container): () => Container {
  const [make, children, { x, y, visible }] = [single(view), view.children.map(copyOf), view]
  const mask = view.children.indexOf(view.mask as Container)
  return () => {
    const copy = Object.assign(make(), { x, y, visible, allowChildren: true })
    for (const child of children) copy.addChild(child())
    if (mask >= 0) copy.mask = copy.children[mask]
    return copy
  }
}

export async function windowFigures(): Promise<Figure[]> {
  const all = []
  for (const kind of kinds) {
    open(kind)
    await play(1000)
    const { view } = manager.getTop()!.view.node
    all.push({ kind, objects: drawn(view).length, copy: copyOf(view), ...textureMemory() })
    manager.clearViews()
  }
  const { kind, copy, objects } = all.reduce((one, other) => (other.objects > one.objects ? other : one))
  const pairs = []
  for (let i = 0; i < 101; i++) {
    const game = await timed(() => {
      open(kind)
      stage.draw()
    })
    manager.clearViews()
    await play(100)
    const bare = await timed(() => {
      stage.view.addChild(copy())
      stage.draw()
    })
    stage.view.children.at(-1)!.destroy({ children: true })
    await play(100)
    pairs.push({ game, bare })
  }
  const opening = ratio('opening the largest window, against bare PixiJS', 2, pairs)
  return [
    { ...opening, note: `${opening.note}; ${ViewType[kind[0]]}, ${objects} objects` },
    {
      what: 'textures of a full park with a window, MB',
      value: Math.max(...all.map(({ held }) => held)),
      budget: 120,
      note: `${Math.max(...all.map(({ used }) => used)).toFixed(0)} of them drawn at one time`,
    },
  ]
}
