import texts from '../../assets/lang/zh-CN.json'
import { type Node, pathOf, type Rect, stage, Words, Writing } from '../engine'
import { Component, Icon, uiOf } from '../kit'
import { spriteOf } from '../kit/packages'
import { shown } from './screen'

/** What a player would stumble over in what he sees. */

/** A finger needs so many px. */
const smallest = 64
/** Long words are written smaller; below this part of their size, their field is too small for them. */
const mostShrunk = 0.8
/** What is no text for players: values that were never there, places of templates, markup, and keys. */
const raw = /undefined|NaN|null|Infinity|\[object|\{\w+=|\{\{|\[\/?(color|img|url)|[a-z]_[a-z]/

interface Spot extends Rect {
  node: Node
}

const nameOf = ({ node, width, height }: Spot) => `${pathOf(node)} (${Math.round(width)} x ${Math.round(height)})`

function spotOf(node: Node, { x, y, width, height }: Rect): Spot {
  const [one, other] = [node.toStage(x, y), node.toStage(x + width, y + height)]
  const [left, top] = [Math.min(one.x, other.x), Math.min(one.y, other.y)]
  return { node, x: left, y: top, width: Math.abs(other.x - one.x), height: Math.abs(other.y - one.y) }
}

/** Its sides are negative where the two don't meet. */
function common<T extends Rect>(one: T, other: Rect): T {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)]
  const [right, bottom] = [Math.min(one.x + one.width, other.x + other.width), Math.min(one.y + one.height, other.y + other.height)]
  return { ...one, x, y, width: right - x, height: bottom - y }
}

const narrowest = ({ width, height }: Rect) => Math.min(width, height)
/** What lists and drawers leave of it. */
const inView = (spot: Spot) => spot.node.line().reduce((left, node) => (node.clip ? common(left, spotOf(node, node.clip)) : left), spot)

function holds(outer: Rect, inner: Rect, slack: number): boolean {
  const { width, height } = common(inner, outer)
  return width >= inner.width - slack && height >= inner.height - slack
}

const isOnScreen = (spot: Rect) => holds({ x: 0, y: 0, width: stage.width, height: stage.height }, spot, 4)

function ofWords(node: Writing): string[] {
  const { text, textWidth, textHeight, width, height, style } = node
  const x = (width - textWidth) * { left: 0, middle: 0.5, right: 1 }[style.align]
  const spot = inView(spotOf(node, { x, y: style.top ? 0 : (height - textHeight) / 2, width: textWidth, height: textHeight }))
  const flaws = {
    // Markup is drawn as plain words, which have their own turn.
    raw: node instanceof Words && (raw.test(text) || (/^[a-z]/i.test(text) && Object.hasOwn(texts, text))),
    'too long': node.view.children[0].scale.x < mostShrunk - 0.01,
    'beyond the screen': narrowest(spot) > 0 && !isOnScreen(spot),
  }
  return Object.entries(flaws).flatMap(([flaw, isSo]) => (isSo ? `${flaw}: "${text}" in ${pathOf(node)}` : []))
}

function ofPicture(icon: Icon): string[] {
  const painted: string = Reflect.get(icon, 'painted')
  const isMissing = painted ? !spriteOf(painted, icon.width, icon.height) : icon.url && !icon.content?.texture
  return isMissing ? [`no picture "${painted || icon.url}" in ${pathOf(icon.node)}`] : []
}

/** The arrows of a shelf lie over whatever passes below them. */
const isArrowOver = (below: Spot, above: Spot) => /\/list\/.* .*\/(left|right)Btn$/.test(`${pathOf(below.node)} ${pathOf(above.node)}`)

/** Nothing is too small or off the screen, and nothing lies half over another; what lies wholly on something larger is meant so. */
function ofButtons(buttons: Component[]): string[] {
  const whole = buttons.map(({ node, width, height, reach: [x, y] }) =>
    spotOf(node, { x: -x, y: -y, width: width + 2 * x, height: height + 2 * y }),
  )
  const spots = whole.map(inView).filter((spot) => narrowest(spot) > 20)
  const clash = (one: Spot, other: Spot) =>
    !isArrowOver(one, other) && narrowest(common(one, other)) > 8 && !holds(one, other, 14) && !holds(other, one, 14)
  return [
    ...whole.filter((spot) => narrowest(spot) < smallest - 0.5).map((spot) => `too small: ${nameOf(spot)}`),
    ...spots.filter((spot) => !isOnScreen(spot)).map((spot) => `beyond the screen: ${nameOf(spot)}`),
    ...spots.flatMap((spot, i) =>
      spots.slice(i + 1).flatMap((other) => (clash(spot, other) ? `overlap: ${nameOf(spot)} and ${nameOf(other)}` : [])),
    ),
  ]
}

/** In the words, pictures and buttons that can be seen in some objects. */
export function flawsIn(...roots: Node[]): string[] {
  const nodes = roots.flatMap((root) => shown(root)).filter((node) => node.line().every(({ alpha }) => alpha > 0))
  const objects = nodes.map(uiOf)
  const isButton = ({ layout, node }: Component) => (layout.button || layout.reach) && node.line().every(({ touchable }) => touchable)
  const flaws = [
    ...nodes.flatMap((node) => (node instanceof Writing && node.text ? ofWords(node) : [])),
    ...objects.flatMap((object) => (object instanceof Icon ? ofPicture(object) : [])),
    ...ofButtons(objects.filter((object) => object instanceof Component).filter(isButton)),
  ]
  return [...new Set(flaws)]
}
