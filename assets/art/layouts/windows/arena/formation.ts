import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { child, empty, from, icon, main, pictured, use, white } from '../../parts'
import { areas, back, close, frame, title } from '../frame'

/** Who fights, and where: fighters are dragged from the list onto four places. */

/** A place counts from its middle; whoever is dropped less than 60 beside it stands there. */
const place = (number: 1 | 2 | 3 | 4, at: Point) => child(`dino${number}`, use('Pedestal'), at, [160, 158])
const sort = (name: string, component: string, page: number) => child(name, use(component), [880, 530], [196, 66], { on: { c_sort: page } })
const sign = (name: string, text: string, x: number) => child(name, white(text, 24), [x, 118], [120, 34])

export const formation: Record<string, Layout> = {
  DinoFormationEditWin: {
    size: [1282, 600],
    controllers: ['c_sort'],
    children: [
      frame('n0'),
      from('n1', icon('arenaField'), [26, 96], [490, 392]),
      from('n48', { skin: 'sunk' }, [526, 96], [730, 392]),
      ...areas,
      back(),
      close('closeBtn'),
      /** The way from the first fighter of the list to the first place. */
      from('guideFormationNode', empty, [340, 104], [908, 176]),
      from('list', { list: 'DinosaurExploreSelectItem', flow: 'down', gap: 6 }, [537, 108], [708, 370]),
      child('n9', use('ArenaRestPlace'), [98, 300], [130, 120]),
      title('编辑阵型'),
      child('tips', white('拖动恐龙上场', 22), [104, 464], [146, 32]),
      place(1, [430, 222]),
      place(3, [256, 222]),
      place(2, [430, 390]),
      place(4, [256, 390]),
      child('quickFormationBtn', use('ArenaQuickBtn'), [400, 530], [196, 66]),
      child('n28', { skin: 'counter' }, [158, 530], [232, 48]),
      child('n49', icon('fight'), [50, 530], [56, 56]),
      sort('byAttriSortBtn', 'ArenaSortAttributeBtn', 0),
      child('descBtn', use('ArenaDetailBtn'), [1094, 530], [160, 66]),
      sign('n31', '后排', 256),
      sign('n32', '前排', 430),
      ...['n33', 'n34', 'n42', 'n43'].map((name) => child(name, empty, [620, 300], corner)),
      sort('byTypeSortBtn', 'ArenaSortRoleBtn', 1),
      sort('byRaritySortBtn', 'ArenaSortRarityBtn', 2),
      child('power', white('战斗力:{power=0}', 24), [170, 530], [180, 34]),
      // Further right, the next opponent comes up under the finger, and costs diamonds.
      child('saveBtn', use('ArenaSaveBtn'), [640, 530], [230, 72]),
    ],
  },
  /** A fighter dropped less than 120 beside it leaves the line-up. */
  ArenaRestPlace: {
    size: [130, 120],
    children: [
      child('n0', { skin: 'arenaSpot' }, [65, 64], [130, 78]),
      child('n1', icon('huts'), [65, 46], [76, 76]),
      child('n2', white('拖回休息', 22), [65, 108], [126, 30]),
    ],
  },
  /** The attribute's mark shows on its page; page 0 is an empty place. */
  Pedestal: {
    size: [160, 158],
    controllers: ['c1'],
    children: [
      child('pedestal', { skin: 'arenaStand', colour: 'blue' }, [80, 92], [134, 40]),
      child('progress', use('DinosaurColosseumProgress_3'), [80, 145], [146, 26]),
      child('loader', empty, [80, 90], corner),
      ...['n37', 'n38', 'n39', 'n40'].map((name, i) => child(name, icon(`icon_attr_${i + 1}`), [20, 90], [36, 36], { on: { c1: i + 1 } })),
      child('name', white('', 20), [80, 121], [176, 28]),
    ],
  },
  ArenaQuickBtn: pictured('orange', 'speedUp', [196, 66], '快速上阵'),
  ArenaDetailBtn: pictured('orange', 'info', [160, 66], '详情'),
  ArenaSaveBtn: main('保存', [230, 72]),
  ArenaSortAttributeBtn: pictured('blue', 'icon_attr_1', [196, 66], '按属性排'),
  ArenaSortRoleBtn: pictured('blue', 'icon_fight_1', [196, 66], '按类型排'),
  ArenaSortRarityBtn: pictured('blue', 'icon_rare_4', [196, 66], '按稀有排'),
}
