/*
 * Lays out the windows that offer a video for diamonds or coins, the one that shows the diamonds
 * won, and the green button that starts a video. `watch` puts that one button into three of the
 * windows, under the name each of them needs, so a change to it shows in all three. Parts are
 * listed from back to front, grounds first and sums later. Many texts are empty here and are
 * filled by part name from a state.
 */
import type { Layout } from '../../model'
import { child, icon, use, white, words } from '../../parts'
import { cross } from '../frame'
import { amount, framed, shining, watching } from './parts'

/** What a video brings: diamonds from a chest, and coins after a harvest or when they have run out. */

const watch = (name: string, x: number, y: number) => child(name, use('ActivityRandomDiamondGetBtn'), [x, y], [300, 80])

/**
 * The keys are the component names that `use` and the sample states refer to, so a renamed key
 * must be renamed there too. In `CoinThrowWin2` the left card ends at 244 and the right one begins
 * at 312; the plus, 56 wide around 272, fits between them.
 */
export const videos: Record<string, Layout> = {
  ActivityRandomDiamondWin: framed([620, 540], '', [
    child('n1', icon('partyGround'), [310, 214], [550, 330]),
    ...shining('diamondChest', [310, 198], [250, 250], 296),
    child('tips', words('', 30), [310, 348], [500, 42]),
    watch('get', 310, 426),
    child('residue_degree', words('', 23), [310, 486], [500, 34]),
    cross(),
  ]),
  ActivityRandomDiamondGetBtn: watching('green', '看视频领取', [300, 80]),
  ActivityRandomDiamondAwardDisplayWin: framed([500, 448], '', [
    child('n1', icon('partyGround'), [250, 184], [450, 270]),
    ...shining('gemHeap', [250, 158], [170, 142], 220),
    child('value', amount(62, '#9fe3ff'), [250, 274], [300, 80]),
    child('close', use('CommonBtn_1'), [250, 366], [170, 64], { scale: 1.2 }),
  ]),
  /** What was collected, and how much more a video brings. */
  CoinThrowWin2: framed([660, 498], '额外金币', [
    child('n1', { skin: 'sunk' }, [330, 220], [580, 280]),
    child('n2', { skin: 'card' }, [154, 230], [180, 200]),
    child('n3', words('刚刚收获', 25), [154, 160], [160, 36]),
    child('n4', icon('coin'), [154, 222], [72, 72]),
    child('value', white('', 32), [154, 288], [160, 44]),
    child('n5', icon('plus'), [272, 226], [56, 56]),
    child('n6', { skin: 'card', chosen: true }, [444, 220], [264, 250]),
    child('n8', { skin: 'halo' }, [444, 208], [146, 146]),
    child('n9', icon('coinHeap'), [444, 206], [138, 115]),
    child('n7', words('再得', 28), [444, 126], [220, 40]),
    child('mulValue', amount(46), [444, 296], [240, 60]),
    child('n10', { skin: 'tag' }, [548, 104], [104, 48]),
    child('mul', white('{value=5}倍', 29), [548, 103], [96, 40]),
    watch('ad_btn', 330, 412),
    cross(),
  ]),
  ADFreeCoin: framed([680, 480], '免费金币', [
    child('n1', icon('hungryPig'), [184, 230], [300, 225]),
    child('n2', { skin: 'speech' }, [486, 134], [310, 130]),
    child('n3', words('金币不够用？\n看个视频就送你！', 27), [486, 122], [290, 80]),
    child('n4', { skin: 'sunk' }, [494, 268], [300, 112]),
    child('n5', icon('coinHeap'), [410, 266], [108, 90]),
    child('value', amount(46), [550, 266], [176, 60]),
    watch('ad_btn', 340, 402),
    cross(),
  ]),
}
