import { corner, type Layout } from '../../model'
import { child, empty, filling, from, icon, main, use, white, words } from '../../parts'
import { cross, heading } from '../frame'

/** Presents of the dinosaurs. */

export const gifts: Record<string, Layout> = {
  BuildingDinoGiftWin: {
    size: [830, 514],
    children: [
      filling('n0', use('WindowFrame')),
      filling('dragArea', empty),
      filling('contentArea', empty),
      from('n9', { skin: 'clearing' }, [34, 54], [330, 320]),
      child('n13', { skin: 'beams' }, [186, 230], [256, 256]),
      cross('close'),
      child('n8', icon('dinosaurGift'), [206, 258], [260, 230]),
      heading('恐龙的馈赠', 'n6'),
      child('awardBtn', use('BuildingDinoGiftBtn'), [415, 432], [300, 84]),
      child('tips', words('', 22), [588, 330], [390, 66]),
      child('des', words('', 25), [588, 158], [418, 160]),
      child('midAutumnFestivalDes', words('', 22, 'green'), [588, 268], [390, 30], { hidden: true }),
    ],
  },
  BuildingDinoGiftBtn: main('领取礼物', [300, 84], 'video'),
  /** What came stands on the upper edge of its number. */
  BuildingDinoGiftAwardDisplayWin: {
    size: [400, 468],
    children: [
      filling('n0', use('NarrowFrame')),
      filling('dragArea', empty),
      filling('contentArea', empty),
      from('n12', { skin: 'clearing' }, [40, 100], [320, 220]),
      from('icon', empty, [132, 151], [136, 120]),
      child('close', use('BuildingMainBtn'), [200, 386], [230, 76]),
      heading(),
      child('value', white('', 28), [200, 292], [300, 36]),
      child('name', words('', 31), [200, 74], [330, 42]),
    ],
  },
  BuildingDinoGiftWarningWin: {
    size: [496, 496],
    children: [
      filling('n6', { skin: 'panel' }),
      from('n7', { skin: 'clearing' }, [40, 82], [416, 276]),
      child('n0', empty, corner, corner),
      filling('dragArea', empty),
      filling('contentArea', empty),
      child('title', words('', 33), [248, 50], [420, 46]),
      from('icon', empty, [110, 96], [170, 150], { scale: 1.5 }),
      child('buildBtn', use('BuildingMainBtn'), [248, 412], [240, 78]),
      cross(),
    ],
  },
  BuildingMainBtn: main('确定'),
  RedbagItem: {
    size: [200, 260],
    controllers: ['c1'],
    children: [
      filling('n16', { skin: 'card' }),
      child('n24', icon('redEnvelope'), [100, 100], [120, 120]),
      child('n17', icon('gem'), [64, 186], [36, 36]),
      child('recBtn', use('CommonBtn_1'), [100, 222], [160, 64]),
      child('n21', empty, corner, corner),
      child('value', words('0', 28), [120, 186], [80, 36]),
      child('n23', icon('check'), [100, 222], [60, 60], { on: { c1: 1 } }),
    ],
  },
}
