/*
 * Describes the windows and tips over the home screen as data, and the picture for sharing. A
 * negative size together with stretch is what is left free of the parent, so such children grow
 * with their window. In HomeErrorTipsWithImageWin, 220 wide, the words get 220 - 84 = 136 around x
 * 146 and run from 78 to 214, just right of the icon that ends at 74. Children named dragArea and
 * contentArea are there even in the tips, where they draw nothing.
 */
import type { Point } from '../svg'
import { corner, type Layout } from './model'
import { child, empty, filling, icon, use, white, words } from './parts'

/**
 * Places an answer button from the middle of the window's lower edge, so x is the distance to
 * either side and y is negative. In CustomServicePrompt, 440 x 308, the offsets -92 and 92 put the
 * middles at 128 and 312; with a width of 168 that leaves 16 between the buttons. Their upper edge
 * is at 308 - 70 - 33 = 205, and the content above ends at 196, so a larger button or a higher
 * place would run into the words.
 */
const answer = (name: string, component: string, at: Point) => child(name, use(component), at, [168, 66], { pin: [0.5, 1] })

/** Windows and tips that belong to the home screen. */
export const homeWindows: Record<string, Layout> = {
  SettingWin: {
    size: [520, 360],
    children: [
      filling('n0', use('WindowFrame')),
      child('dragArea', white('设置', 36), [0, -4], [300, 48], { pin: [0.5, 0] }),
      child('contentArea', { skin: 'sunk' }, [260, 192], [444, 228]),
      child('close', use('CloseBtn'), [-24, 24], [68, 74], { pin: [1, 0] }),
      child('n4', icon('sound'), [100, 140], [66, 66]),
      child('n5', icon('music'), [100, 244], [66, 66]),
      child('label_sound', words('音效', 30), [190, 140], [90, 40]),
      child('label_music', words('音乐', 30), [190, 244], [90, 40]),
      child('soundBtn', use('ToggleBtn_1'), [376, 140], [160, 64]),
      child('musicBtn', use('ToggleBtn_1'), [376, 244], [160, 64]),
    ],
  },
  /** The game makes both tips as wide as their words and moves them up. */
  HomeErrorTipsWin: {
    size: [300, 50],
    children: [
      filling('bg', { skin: 'notice' }, 14),
      filling('dragArea', empty),
      filling('contentArea', empty),
      filling('tips', white('', 28)),
    ],
  },
  HomeErrorTipsWithImageWin: {
    size: [220, 72],
    children: [
      filling('n0', { skin: 'notice' }, 10),
      filling('dragArea', empty),
      filling('contentArea', empty),
      child('context', white('', 30), [36, 36], [-84, 44], { stretch: [1, 0], pin: [0.5, 0] }),
      child('icon', empty, [42, 36], [64, 64]),
    ],
  },
  CustomServicePrompt: {
    size: [440, 308],
    children: [
      filling('n0', use('NarrowFrame')),
      filling('n1', empty),
      answer('customserviceBtn', 'CommonBtn_3', [92, -70]),
      answer('closeBtn', 'CommonBtn_2', [-92, -70]),
      child('title', white('', 34), [0, -4], [280, 44], { pin: [0.5, 0] }),
      child('content', words('', 26), [30, 50], [-60, -162], { anchor: corner, stretch: [1, 1] }),
    ],
  },
  MonthCardPrompt: {
    size: [500, 328],
    children: [
      filling('n0', { skin: 'panel' }),
      answer('goMonthCardBtn', 'CommonBtn_3', [0, -70]),
      child('closeBtn', use('CloseBtn'), [-22, 22], [68, 74], { pin: [1, 0] }),
      child('content', words('', 26), [50, 54], [-100, -166], { anchor: corner, stretch: [1, 1] }),
    ],
  },
  /** A picture to share: the square code of 150 x 150 is drawn around its empty place. */
  ScreenShootPanel: {
    size: [1334, 750],
    clip: 0,
    children: [
      child('n0', icon('invitation'), [667, 375], [1334, 750]),
      child('n3', white('来我的恐龙乐园玩吧！', 36), [667, 80], [390, 52]),
      child('n4', { skin: 'card' }, [667, 262], [190, 200]),
      child('n2', words('扫一扫，一起养恐龙', 36), [667, 460], [500, 50]),
      child('QrCode', empty, [667, 258], [0, 0]),
      child('invitedId', words('', 42, 'green'), [667, 400], [420, 54]),
    ],
  },
}
