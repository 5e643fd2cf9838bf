/*
 * Maps component names to layouts for the buttons and small marks that windows share, built from
 * the helpers in parts. In the cards and toggles two pictures lie on the same spot and take turns
 * by the page of the `button` controller: the plain one on pages 0 and 2, the chosen one on 1 and
 * 3. Children are listed from back to front, because `draw` joins them in that order. Texts such
 * as '' and '0' stand until the state of the running game replaces them.
 */
import type { Colour } from '../ui/skin'
import { type Child, type Layout, middle } from './model'
import { button, child, counter, empty, filling, icon, pressed, round, spare, use, white, worded, words } from './parts'

/** The buttons that every window and screen shares. */

/** A wide button as all windows use it. */
const usual = (colour: Colour, text: string): Layout => {
  // `rest` carries whatever else `worded` returns, such as the size, through unchanged.
  const { children, ...rest } = worded(colour, text)
  // The spares go in after the first two children: [a, b, c] becomes [a, b, spares, c], so c is
  // still drawn last and stays on top.
  return { ...rest, children: [...children.slice(0, 2), ...spare('n2', 'n3'), ...children.slice(2)] }
}

/** A card that turns yellow below the finger. */
const card = [
  filling('n0', { skin: 'card' }, 0, { on: { button: [0, 2] } }),
  filling('n1', { skin: 'card', chosen: true }, 0, { on: { button: [1, 3] } }),
]

/**
 * Tells whether the button is chosen, not what the setting is: in ToggleBtn_1 the word 开 shows
 * with `off` and 关 with `on`.
 */
const off = { on: { button: [0, 2] } }
/**
 * Has to stay the exact complement of `off` over pages 0 to 3, or a page would show both levers or
 * none.
 */
const on = { on: { button: [1, 3] } }
/**
 * Centred at x 114 and 92 wide, the lever fills 68 to 160 of the 160 wide button, clear of the
 * word, which spans 9 to 59.
 */
const lever = (name: string, more: Partial<Child>, chosen?: true) =>
  child(name, { skin: 'toggle', ...(chosen && { chosen }) }, [114, 32], [92, 50], more)

/** On its first page it stands behind the window, on its second it belongs to what is shown. */
const tab = { front: { on: { c1: 1 } }, behind: { on: { c1: 0 } } }

/**
 * The keys are what `use` and `draw` look up, so a renamed key needs its uses renamed too, as with
 * DoubleMark inside ShopBtn_3. Child names are just as binding, since changes from the game find a
 * child by its path. `flag_double` starts hidden and needs `shown` to appear. In pageBtn the
 * declared controller `c1` has to match the one that `tab` asks for.
 */
export const commonButtons: Record<string, Layout> = {
  AddCoinBtn: counter('coin'),
  AddDiamondBtn: counter('gem'),
  AddFightDinosaurFoodBtn: counter('fightFood'),
  AddFightDinosaurSkillBtn: counter('ticket'),
  CommonBtn_1: usual('green', '确定'),
  CommonBtn_2: usual('red', '取消'),
  CommonBtn_3: usual('orange', '前往'),
  CommonBtn_4: usual('blue', '查看'),
  CommonBtn_5: usual('locked', '关闭'),
  CommonBtn_6: button(
    [160, 64],
    [...pressed({ skin: 'button', colour: 'green' }), child('n2', icon('tick'), [80, 29], [44, 44]), ...spare('n3')],
  ),
  AdButton: button(
    [220, 72],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      child('n2', icon('video'), [44, 33], [48, 48]),
      ...spare('n3'),
      child('title', white('看视频', 27), [132, 33], [130, 38]),
      ...spare('n5'),
    ],
  ),
  UnusualBuyBtn: button(
    [200, 72],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      child('n2', icon('gem'), [48, 33], [46, 46]),
      ...spare('n3'),
      child('title', white('0', 30), [118, 33], [110, 42]),
    ],
  ),
  BackBtn: { ...round('left', 68, 'blue'), isWayOut: true },
  CloseBtn: { ...round('cross', 68, 'red'), isWayOut: true },
  LeftBtn: round('left', 80, 'orange'),
  RightBtn: round('right', 80, 'orange'),
  DoubleLeftBtn: round('farLeft', 80, 'orange'),
  DoubleRightBtn: round('farRight', 80, 'orange'),
  FewerBtn: round('less', 80, 'orange'),
  MoreBtn: round('plus', 80, 'orange'),
  pageBtn: button(
    [190, 64],
    [
      filling('n0', { skin: 'tab' }, 0, tab.behind),
      filling('n1', { skin: 'tab', chosen: true }, 0, tab.front),
      ...spare('n2', 'n4', 'n5'),
      child('title', white('', 26), [0, 3], [-20, 36], { pin: middle, stretch: [1, 0] }),
    ],
    { controllers: ['c1'] },
  ),
  /** Words that can be tapped. */
  ButtonText: button([160, 64], [filling('title', words('', 26, 'green'))]),
  /** A pack of coins or diamonds: what is in it, and what it costs. */
  ShopBtn_3: button(
    [390, 132],
    [
      ...card,
      child('n2', { skin: 'sunk' }, [86, 58], [146, 94]),
      child('n5', { skin: 'button', colour: 'green' }, [268, 78], [204, 58]),
      ...spare('n7', 'n8'),
      child('icon', empty, [86, 55], [138, 88]),
      child('price', white('', 27), [268, 75], [180, 36]),
      child('getNumber', words('', 24), [268, 30], [214, 34]),
      child('flag_double', use('DoubleMark'), [44, 16], [84, 34], { hidden: true }),
    ],
  ),
  DoubleMark: {
    size: [84, 34],
    children: [child('n0', { skin: 'tag' }, [42, 17], [84, 34]), child('n1', white('双倍', 22), [42, 16], [72, 30])],
  },
  ShopBtn_1: button(
    [200, 200],
    [
      ...card,
      child('n2', icon('shop'), [100, 84], [110, 110]),
      ...spare('n4', 'n5', 'n6'),
      child('title', words('', 27), [100, 166], [170, 36]),
    ],
  ),
  ShopBtn_2: button([200, 200], [...card, child('n2', icon('shop'), [100, 96], [130, 130]), ...spare('n4', 'n5', 'n8')]),
  /** Chosen means off. */
  ToggleBtn_1: button(
    [160, 64],
    [
      lever('n0', off),
      lever('n1', on, true),
      ...spare('n2', 'n3'),
      child('text_selected', words('开', 27, 'green'), [34, 32], [50, 36], off),
      child('text_no_selected', words('关', 27), [34, 32], [50, 36], on),
    ],
  ),
  ToggleBtn: button([160, 64], [lever('n0', off), lever('n1', on, true), ...spare('n2', 'n3', 'n4', 'n5')]),
}
