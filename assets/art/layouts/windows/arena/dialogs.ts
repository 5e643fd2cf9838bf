import { corner, type Layout } from '../../model'
import { child, icon, use, white, words } from '../../parts'
import { areas, close, cross, frame, title } from '../frame'

/** Short questions of the arena, and the shop that sells one thing. */

export const dialogs: Record<string, Layout> = {
  DinosaurPurchaseFightTimesConfirmWin: {
    size: [520, 380],
    children: [
      frame('n3'),
      child('n0', { skin: 'counter' }, [260, 222], [170, 48]),
      ...areas,
      close('close'),
      child('n5', icon('gem'), [184, 222], [62, 62]),
      title('提示'),
      child('context', words('', 26), [260, 146], [440, 90]),
      child('price', white('', 28), [270, 221], [100, 38]),
      child('confirmBtn', use('CommonBtn_1'), [260, 306], [220, 72]),
    ],
  },
  /** The game makes it 500 x 250 and puts its buttons 40 above its lower edge, at 150 and 350. */
  DinosaurConfirmWin: {
    size: [500, 250],
    children: [
      child('n8', { skin: 'panel' }, corner, [0, 36], { anchor: corner, stretch: [1, 1] }),
      child('n0', { skin: 'title' }, [0, 2], [-100, 84], { pin: [0.5, 0], stretch: [1, 0] }),
      child('rightBtn', use('CommonBtn_1'), [350, 210], [176, 66]),
      child('leftBtn', use('CommonBtn_3'), [150, 210], [176, 66]),
      child('title', white('', 32), [250, -6], [230, 44]),
      child('content', words('', 26), [250, 114], [436, 106]),
      cross(),
    ],
  },
}
