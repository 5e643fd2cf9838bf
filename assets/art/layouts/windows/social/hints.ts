/*
 * Lays out the greeting and four hint windows. The hints share `HintBoard` as their background and
 * put title, text, keeper and button over it, in the board's own coordinates, because it is placed
 * at the corner in full size. `offer` builds the two hints that can be put off; its flag decides
 * whether the hero comes before the text and the keeper or last of all.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, main, says, use, white, words } from '../../parts'

/** The greeting, and the hints that lead from one building to the next. */

const size: Point = [860, 520]
/**
 * One object used by several layouts, as is `des`; a layout that needs it different should spread
 * it into a new one. Its middle at y -4 puts it across the window's upper edge.
 */
const title = child('title', white('', 33), [430, -4], [290, 48])
/**
 * Lies inside the board's card, which starts at 248, 344 and measures 364 x 148; that leaves 20 at
 * the left and 16 above. If the card moves, this must follow.
 */
const des = child('des', words('', 25, 'brown', 'left'), [268, 360], [330, 108], { anchor: corner })
const keeper = (name: string) => child(name, icon('keeper'), [118, 392], [204, 204])
/**
 * `offer` raises it to 384, where it ends at 424, so that the second button, which starts at 431,
 * fits below.
 */
const ok = (component: string, y = 418) => child('ok', use(component), [726, y], [196, 80])

/** What can be built: a tap beside the window closes it, "later" passes on to the next hint. */
const offer = (hero: Child, before: boolean): Layout => ({
  size,
  children: [
    child('groundBtn', use('groundBtn'), [430, 260], [1600, 1100]),
    child('background', use('HintBoard'), corner, size, { anchor: corner }),
    child('n2', icon('glint'), [270, 104], [44, 44]),
    child('n3', icon('glint'), [596, 84], [30, 30]),
    title,
    ...(before ? [hero, des] : [des]),
    keeper('n6'),
    child('pass', says('CommonBtn_3', '以后再说'), [726, 463], [160, 64]),
    ok('ConstructBtn', 384),
    ...(before ? [] : [hero]),
  ],
})

/**
 * In `PromptWin3`, `back` and `loader` repeat the place and size of the clearing `n1` in
 * `HintBoard`, so the three should change together.
 */
export const hints: Record<string, Layout> = {
  WelcomeWin: {
    size: [840, 538],
    children: [
      filling('n0', use('WindowFrame')),
      child('yesBtn', use('ConstructBtn'), [420, 463], [260, 84]),
      child('n2', icon('welcome'), [420, 179], [776, 286]),
      child('title', white('', 36), [420, -4], [290, 50]),
      child('content', words('', 28), [420, 368], [740, 84]),
      child('n5', icon('hello'), [764, 466], [140, 140]),
    ],
  },
  /** The meadow where the hint's hero stands, and what the keeper says about it. */
  HintBoard: {
    size,
    reach: corner,
    children: [
      filling('n0', use('WindowFrame')),
      child('n1', icon('clearing'), [430, 192], [800, 280]),
      child('n2', { skin: 'card' }, [248, 344], [364, 148], { anchor: corner }),
      child('n3', icon('bubbleTail'), [236, 418], [44, 48]),
    ],
  },
  PromptWin: offer(child('loader', empty, [430, 190], [400, 300]), true),
  /** Two dinosaurs that are to meet; the first looks to the left. */
  PromptWin2: {
    size,
    children: [
      child('n0', use('HintBoard'), corner, size, { anchor: corner }),
      title,
      des,
      keeper('n3'),
      child('n4', icon('heart'), [430, 110], [86, 86]),
      child('n5', icon('glint'), [470, 78], [34, 34]),
      ok('HintGoBtn'),
      child('pos1', empty, [610, 300], corner, { scale: 2 }),
      child('pos2', empty, [290, 300], corner, { scale: 2 }),
    ],
  },
  PromptWin3: {
    size,
    children: [
      child('n0', use('HintBoard'), corner, size, { anchor: corner }),
      title,
      des,
      child('back', empty, [430, 192], [800, 280]),
      child('loader', icon('clearing'), [430, 192], [800, 280]),
      keeper('n5'),
      ok('HintDoneBtn'),
    ],
  },
  PromptWin4: offer(child('pos', empty, [430, 306], corner, { scale: 2.3 }), false),
  groundBtn: button([100, 100], [filling('n0', empty)]),
  ConstructBtn: main('开始建造'),
  HintGoBtn: main('去看看'),
  HintDoneBtn: main('好的'),
  label1: { size: [200, 40], children: [filling('title', words('', 26))] },
}
