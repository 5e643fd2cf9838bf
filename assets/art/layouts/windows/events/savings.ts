/*
 * Lays out the window of two piggy banks, one for coins and one for gems, together with the
 * progress bars and the button they contain. `pig` builds the same parts for either kind around
 * the middle line `x` and writes the kind into the part names, so that a light or a bar can be
 * addressed for one pig alone. Bars and buttons are tied in by component name through `use`; both
 * pigs share one button.
 */
import type { Colour } from '../../../ui/skin'
import { type Child, corner, type Layout } from '../../model'
import { spin } from '../../moves'
import { button, child, filling, icon, pressed, use, white, words } from '../../parts'
import { cross } from '../frame'
import { framed } from './parts'

/** Two pigs that save while the player plays. */

/** One of them; its riches fly from the bar's left end. */
const pig = (kind: 'coin' | 'gem', x: number): Child[] => [
  child(`n1_${kind}`, { skin: 'card' }, [x, 320], [404, 370]),
  child(`n2_${kind}`, { skin: 'prizeGround', colour: kind === 'coin' ? 'orange' : 'blue' }, [x, 236], [376, 174]),
  child(`light_${kind}`, { skin: 'fadingLight' }, [x, 234], [226, 226], { hidden: true }),
  child(`n3_${kind}`, icon(`${kind}Pig`), [x, 232], [224, 168]),
  child(`progress_${kind}`, use(`PiggyBankProgressBar_${kind}`), [x, 350], [340, 44]),
  child(`${kind}ProgressValue`, white('', 26), [x, 349], [300, 36]),
  child(`${kind}Btn`, use('ActivityPoggyBankBtn_coin'), [x, 432], [270, 78]),
]

/**
 * The filling starts 5 in from the corner and measures the bar's own size less 10: 330 by 34 in a
 * bar of 340 by 44. The sample states work out a part-filled width from that same 330.
 */
const bar = (colour: Colour): Layout => ({
  size: [340, 44],
  children: [
    filling('n0', { skin: 'progress' }),
    child('bar', { skin: 'filling', colour }, [5, 5], [-10, -10], { anchor: corner, stretch: [1, 1] }),
  ],
})

/**
 * Page 0 is for a pig with room left, page 1 for a full one. The green ground gets page 1 as well,
 * added to the conditions that `pressed` already gave it.
 */
const filled = (page: 0 | 1) => ({ on: { statusCtl: page } })

/**
 * The spins find `light_coin` and `light_gem` by name, so these must match what `pig` builds.
 */
export const savings: Record<string, Layout> = {
  /** The game always shows the second page; both look the same. */
  ActivityPiggyBankWin: framed(
    [900, 540],
    '存钱罐',
    [
      ...pig('coin', 238),
      ...pig('gem', 662),
      child('n1', { skin: 'pill' }, [450, 72], [390, 42]),
      child('leftTime', white('', 24), [450, 71], [370, 34]),
      child('n2', words('每次收金币，小猪都会悄悄存一份；存满了就归你！', 24), [450, 113], [780, 34]),
      cross(),
    ],
    { controllers: ['viewCtl'], transitions: { ...spin('rotate_coin', 'light_coin'), ...spin('rotate_gem', 'light_gem') } },
  ),
  PiggyBankProgressBar_coin: bar('orange'),
  PiggyBankProgressBar_gem: bar('blue'),
  /** Grey until its pig is full; the price shows only where something can be bought. */
  ActivityPoggyBankBtn_coin: button(
    [270, 76],
    [
      ...pressed({ skin: 'button', colour: 'green' }).map((picture) => ({ ...picture, on: { ...picture.on, statusCtl: 1 } })),
      filling('n2', { skin: 'button', colour: 'locked' }, 0, filled(0)),
      child('n3', icon('video'), [88, 34], [50, 50], filled(1)),
      child('txt_no_full', white('', 28), [135, 34], [230, 40], filled(0)),
      child('txt_1', white('', 31), [162, 34], [90, 44], filled(1)),
      child('price', words('', 24), [135, -14], [120, 32], { hidden: true }),
    ],
    { controllers: ['statusCtl'] },
  ),
}
