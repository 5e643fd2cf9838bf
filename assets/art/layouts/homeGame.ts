import { corner, type Layout } from './model'
import { button, child, empty, filling, icon, pressed, round, use, white, words } from './parts'

/** Feeding somebody hungry: a board with the wanted food, and a strip to find it in. */

export const homeGame: Record<string, Layout> = {
  HomeMiniGamePanel: {
    size: [1334, 750],
    children: [
      child('back', use('HomeMiniGameBackBtn'), [58, 60], [80, 86]),
      child('skip', use('HomeMiniGameSkipBtn'), [-58, 60], [80, 86], { pin: [1, 0] }),
      child('board', use('HomeMiniGameFoodBoard'), [-62, -452], [160, 186], { anchor: corner, pin: [0.5, 1] }),
      child('content', use('HomeMiniGameListPanel'), [0, -8], [1310, 200], { anchor: [0.5, 1], pin: [0.5, 1] }),
      child('skip_title', white('跳过', 26), [-58, 116], [100, 34], { pin: [1, 0] }),
      child('back_title', white('返回', 26), [58, 116], [100, 34]),
    ],
  },
  /** The wanted food and the answer's sign fill the same field of 125 x 125 from the upper left corner. */
  HomeMiniGameFoodBoard: {
    size: [160, 186],
    children: [
      child('foodBoard', { skin: 'thought' }, [62, 84], [220, 204]),
      child('progress', use('HomeMiniGameProgress'), [62, 148], [176, 34]),
      child('icon', empty, corner, [125, 125], { anchor: corner }),
    ],
  },
  HomeMiniGameProgress: {
    size: [176, 34],
    children: [
      filling('n0', { skin: 'progress' }),
      child('bar', { skin: 'filling', colour: 'green' }, [4, 4], [-8, -8], { anchor: corner, stretch: [1, 1] }),
    ],
  },
  HomeMiniGameListPanel: {
    size: [1310, 200],
    controllers: ['statusCtl'],
    children: [
      filling('n0', { skin: 'panel' }),
      child('list', { list: 'HomeMiniGameItem', flow: 'right', gap: 10 }, [655, 95], [1036, 128], { on: { statusCtl: 1 } }),
      child('icon_feed', icon('feed'), [150, 92], [130, 130], { on: { statusCtl: 0 } }),
      // Above the strip, where no card comes up under the finger.
      child('feedBtn', use('HomeMiniGameFeedBtn'), [655, -62], [230, 96], { on: { statusCtl: 0 } }),
      child('tips', words('', 30), [740, 90], [980, 100], { on: { statusCtl: 0 } }),
      child('leftbtn', use('LeftBtn'), [78, 97], [80, 86], { on: { statusCtl: 1 } }),
      child('rightBtn', use('RightBtn'), [1232, 97], [80, 86], { on: { statusCtl: 1 } }),
    ],
  },
  HomeMiniGameItem: {
    size: [120, 126],
    reach: corner,
    children: [filling('shandow', { skin: 'card' }), child('icon', empty, corner, [120, 120], { anchor: corner })],
  },
  HomeMiniGameFeedBtn: button(
    [230, 96],
    [...pressed({ skin: 'button', colour: 'green' }), child('n2', white('开始喂食', 36), [115, 43], [210, 48])],
  ),
  HomeMiniGameBackBtn: round('left', 80, 'orange'),
  HomeMiniGameSkipBtn: round('cross', 80, 'red'),
}
