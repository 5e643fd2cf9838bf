import { corner, type Layout } from '../../model'
import { nod } from '../../moves'
import { button, child, empty, filling, icon, use, white, words } from '../../parts'

/** The first steps: somebody speaks, an arrow points, and all but one place is dark. */

/** A voice to the left of its words. */
const speaker = (name: string, picture: string, page: number) =>
  child(name, icon(picture), [114, 131], [300, 262], { on: { AvatarCtl: page } })

export const guide: Record<string, Layout> = {
  /** Long words make the panel wider, up to 550; it grows to the right. */
  GuildeDialog: {
    size: [606, 262],
    controllers: ['AvatarCtl'],
    children: [
      child('contentPanel', use('GuideDialogContent'), [240, 76], [365, 152], { anchor: corner }),
      speaker('n1', 'keeperVoice', 0),
      speaker('n2', 'chiefVoice', 1),
    ],
  },
  GuideDialogContent: {
    size: [365, 152],
    children: [
      filling('n0', { skin: 'card' }),
      child('n1', icon('bubbleTail'), [-12, 80], [44, 48]),
      child('n2', empty, corner, [10, 10]),
      child('titileText', words('', 30, 'green', 'left'), [26, 12], [-52, 40], { anchor: corner, stretch: [1, 0] }),
      child('contentText', words('', 24, 'brown', 'left'), [26, 52], [-46, -74], { anchor: corner, stretch: [1, 1] }),
    ],
  },
  GuideArrow: {
    size: [96, 104],
    transitions: nod('t0', [0, 14], 'n0'),
    children: [child('n0', icon('guidePointer'), [48, 52], [96, 104])],
  },
  /** The hole is cut out of the dark; taps in it reach what lies below. */
  GuideMask: {
    size: [1334, 750],
    children: [
      filling('n0', empty),
      child('hole', empty, corner, [1, 1], { anchor: corner }),
      child('skipBtn', use('GuideSkipBtn'), [-104, 44], [176, 64], { pin: [1, 0] }),
      child('n3', empty, corner, [10, 10]),
    ],
  },
  GuideSkipBtn: button(
    [176, 64],
    [
      filling('n0', { skin: 'glass' }, -4),
      child('n1', white('长按跳过', 24), [72, 31], [116, 34]),
      child('n2', icon('speedUp'), [148, 32], [34, 34]),
    ],
  ),
}
