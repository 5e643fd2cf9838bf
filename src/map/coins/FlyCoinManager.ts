import { clock, ease, loader, Node, Picture, tween } from '../../engine'
import { CoinScript } from './CoinScript'

/** Where on the screen the flights end: the counters and the piggy bank's button. */
export const FlyTarget = {
  exp: [130, 20],
  coin: [600, 20],
  diamond: [900, 20],
  piggyBank: [180, 230],
} as const

/** The looks of a rising number. */
export enum NumberStyle {
  coin = 0,
  diamond = 1,
  exp = 2,
  /** What a thief pays who was found. */
  found = 3,
  /** What the month card adds or takes. */
  vip = 4,
}

/** The strip of digits, the picture behind them with its offset, and whether the number is nudged aside by chance. */
const styles: Record<NumberStyle, { strip: string; unit?: [name: string, x: number, y: number]; strays?: true }> = {
  [NumberStyle.coin]: { strip: 'shuzi4', unit: ['Hud_Coin', 3, -3], strays: true },
  [NumberStyle.diamond]: { strip: 'shuzi4', unit: ['Hud_Gem', 2, 0], strays: true },
  [NumberStyle.exp]: { strip: 'shuzi5', unit: ['xp', 0, 0] },
  [NumberStyle.found]: { strip: 'shuzi6', unit: ['Hud_Coin', 3, -3] },
  [NumberStyle.vip]: { strip: 'shuzi4', unit: ['Hud_Coin', 3, -3], strays: true },
}

/** The cells of a strip, from the left. */
const cells = '-+0123456789()'
const cell = { width: 30, height: 40 }
/** Between two icons of a swarm, and between two rising lines. */
const iconGap = 80
const lineGap = 400

const fontUrl = (name: string) => `res/fonts/${name}.png`
const upTo = (limit: number) => Math.random() * limit
const quarter = Math.PI / 2
/** Stars and gems set off to the left, coins to the right and upwards, so that the swarms part. */
const fanLeft = (i: number, count: number) => 1.5 * quarter + (i * quarter) / count
const fanRight = (i: number, count: number) => -quarter + ((count - i) * quarter) / count

type Way = [count: number, fromX: number, fromY: number, toX: number, toY: number]

/** Flies coins, stars and gems to their counters, and lets the amounts rise from where they were won. All places are the screen's. */
export class FlyCoinManager {
  static readonly instance = new FlyCoinManager()
  private root?: Node

  setRoot(root: Node): void {
    this.root = root
  }

  flyStar(...way: Way): void {
    this.launch('star', fanLeft, way)
  }

  flyGem(...way: Way): void {
    this.launch('gem', fanLeft, way)
  }

  /** The callback runs for each coin that arrives, and learns which is the last. */
  flyCoin(count: number, fromX: number, fromY: number, toX: number, toY: number, callback?: (isLast: boolean) => void): void {
    this.launch('coin', fanRight, [count, fromX, fromY, toX, toY], callback)
  }

  /** A rising word, by the name of its picture. */
  flyText(name: string, x: number, y: number): void {
    loader.load(fontUrl(name), () => this.rise(new Picture().load(fontUrl(name)).move(x, y)))
  }

  /** What a collection has brought, one line after another. */
  flyCollectText(coins: number, diamonds: number, exp: number, extraCoins: number, bothVip: boolean, x: number, y: number): void {
    const lines: (() => void)[] = []
    for (const [amount, style] of [
      [coins, NumberStyle.coin],
      [diamonds, NumberStyle.diamond],
      [exp, NumberStyle.exp],
    ])
      if (amount > 0) lines.push(() => this.flyTextByImg(`+${amount}`, x + upTo(50) - 25, y, style))
    if (extraCoins) lines.push(() => this.flyTextByImg(`${extraCoins > 0 ? '+' : ''}${extraCoins}`, x + upTo(50), y, NumberStyle.vip))
    if (bothVip)
      lines.push(() => {
        const left = x + upTo(50) - 12 * String(coins).length
        this.flyText('vip', left, y)
        this.flyText('dx', left + 80, y)
      })
    for (const [i, line] of lines.entries()) after(i * lineGap, line)
  }

  /** A patrol has found the player taking a friend's coins, and he pays so many. */
  flyCollectAndText(coins: number, x: number, y: number): void {
    const left = x - 12 * String(coins).length
    this.flyText('found', left + upTo(50), y)
    // He may have none.
    if (coins) after(lineGap, () => this.flyTextByImg(`-${coins}`, left + upTo(50), y, NumberStyle.found))
  }

  /** One rising number, of digits, signs and brackets. */
  flyTextByImg(digits: string, x: number, y: number, style: NumberStyle): void {
    const { strip, unit, strays } = styles[style]
    loader.load(fontUrl(strip), () => {
      const line = new Node().move(strays ? x - upTo(30) : x, y)
      const add = (name: string, left: number, top = 0) => line.add(new Picture().load(fontUrl(name)).move(left, top))
      if (style === NumberStyle.vip) add('vip', -80)
      for (const [i, digit] of [...digits].entries())
        add(strip, i * cell.width).show({ x: cells.indexOf(digit) * cell.width, y: 0, ...cell })
      if (unit) add(unit[0], digits.length * cell.width + unit[1], unit[2])
      this.rise(line)
    })
  }

  private launch(name: string, fan: typeof fanLeft, [count, x, y, toX, toY]: Way, callback?: (isLast: boolean) => void): void {
    for (let i = 0; i < count; i++)
      after(i * iconGap, () => {
        const icon = new Picture().load(`common/${name}.png`).move(x, y)
        if (!this.show(icon)) return
        icon.alpha = 0
        tween<Node>(icon, { alpha: 1 }, 200)
        const angle = fan(i, count)
        icon.attach(CoinScript).fly(toX, toY, x + 100 * Math.cos(angle), y + 100 * Math.sin(angle), callback, i >= count - 1)
      })
  }

  private rise(node: Node): void {
    // Over the icons that set off later.
    node.depth = 1
    if (this.show(node)) tween(node, { y: node.y - 100 }, 1000, ease.linear, () => node.destroy())
  }

  /** Nothing is shown once the scene has gone. */
  private show(node: Node): boolean {
    this.root?.add(node)
    if (!node.parent) node.destroy()
    return !node.destroyed
  }
}

function after(ms: number, call: () => void): void {
  if (ms) clock.delay(ms, call)
  else call()
}
