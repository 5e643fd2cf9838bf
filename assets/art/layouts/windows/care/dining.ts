import { corner, type Layout } from '../../model'
import { child, empty, filling, icon, round, says, use, white, words } from '../../parts'
import { areas, close, frame, title } from '../frame'

/** The dining room, where the patrols of the park are tamed and fed, and its small windows. */

export const dining: Record<string, Layout> = {
  DinosaurDinnerWin: {
    size: [1180, 600],
    children: [
      frame('n4'),
      child('n5', { skin: 'sunk' }, [590, 332], [1122, 478]),
      ...[6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 0].map((i) => child(`n${i}`, empty, corner, corner)),
      ...areas,
      child('list', { list: 'DinosaurDinnerCell', flow: 'right', gap: 10 }, [590, 332], [958, 446]),
      close(),
      child('foodPanel', use('DinosaurFoodDisplayPanel'), [-342, 54], [204, 64], { pin: [0.5, 0] }),
      child('illustrateBtn', use('PatrolHelpBtn'), [1020, 56], [72, 78]),
      title('恐龙餐厅'),
      child('rightBtn', use('RightBtn'), [1122, 332], [80, 86]),
      child('leftBtn', use('LeftBtn'), [58, 332], [80, 86]),
    ],
  },
  /** The patrol stands on (110, 180) of its yard, half as large again. */
  DinosaurDinnerCell: {
    size: [232, 442],
    controllers: ['ctl'],
    children: [
      filling('bg', use('PatrolYard')),
      child('description_node', use('DinosaurKitchenCell_description_node'), [116, 258], [204, 60]),
      child('condition_2', use('DinosaurKitchenCell_condition_2'), [116, 316], [206, 56]),
      child('unlockBtn', says('CommonBtn_3', '驯化'), [116, 386], [196, 72], { on: { ctl: 1 } }),
      child('feedBtn', says('CommonBtn_1', '喂食'), [116, 386], [196, 72], { on: { ctl: 0 } }),
      child('spNode', empty, corner, corner),
    ],
  },
  PatrolYard: {
    size: [232, 442],
    children: [filling('n0', { skin: 'card' }), child('n1', icon('patrolYard'), [116, 113], [208, 200])],
  },
  DinosaurKitchenCell_description_node: { size: [204, 60], children: [filling('des', words('驯化以后\n它会帮你看好金币', 20, 'green'))] },
  PatrolHelpBtn: round('info'),
  DinosaurDinnerFeedSelectWin: {
    size: [540, 430],
    children: [
      frame('n0'),
      ...areas,
      close(),
      child('n6', { skin: 'sunk' }, [270, 178], [200, 112]),
      child('subtractBtn', use('FewerBtn'), [112, 180], [80, 86]),
      child('plusBtn', use('MoreBtn'), [428, 180], [80, 86]),
      { ...title('喂多少？'), name: 'titile' },
      child('value', white('1', 58), [270, 178], [170, 76]),
      child('gain', words('', 26, 'green'), [270, 266], [460, 38]),
      child('feed', says('CommonBtn_1', '喂食'), [270, 344], [260, 80]),
    ],
  },
  DinosaurDinnerIllustrationWin: {
    size: [900, 560],
    children: [
      filling('n0', use('PatrolHelpBoard')),
      ...areas,
      close(),
      child('label', words('', 26, 'brown', 'left'), [342, 314], [576, 430]),
      title('巡逻小队'),
    ],
  },
  PatrolHelpBoard: {
    size: [900, 560],
    children: [frame('n0'), child('n1', icon('patrolYard'), [752, 314], [208, 200]), child('n2', icon('patrol'), [752, 322], [150, 150])],
  },
  PatrolWarningGround: {
    size: [500, 390],
    children: [filling('n0', { skin: 'panel' }), child('n1', icon('nurseryWide'), [250, 152], [426, 190])],
  },
  /** The patrol walks on (250, 230). */
  DinosaurPoliceWarningWin: {
    size: [500, 390],
    children: [
      filling('n0', use('PatrolWarningGround')),
      ...areas,
      child('label', words('', 30), [250, 312], [440, 92]),
      child('close', use('CloseBtn'), [-26, 26], [68, 74], { pin: [1, 0] }),
    ],
  },
}
