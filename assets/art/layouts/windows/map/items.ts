import type { Point } from '../../../svg'
import { strollScales } from '../../figures'
import { type Child, corner, type Layout, type Move } from '../../model'
import { child, empty, filling, icon, pressed, use, white, words } from '../../parts'

/**
 * What stands on the map. Places count from the top vertex of the footprint's front cell;
 * the footprint reaches up from there, and everything that a mirrored item turns back stands on its middle line.
 */

const front: Point = [0, 48]
/** How high a sign hangs over an item, so that larger ones keep their pictures free. */
const above = (cells: number) => -Math.round(90 + 60 * Math.sqrt(cells))

/** An item is tapped on its footprint and on what rises from it. */
const body = (cells: number, high = 30 + 20 * cells): Point[] => {
  const [side, middle] = [48 * cells, front[1] - 24 * cells]
  return [front, [side, middle], [side, middle - high], [0, middle - side / 2 - high], [-side, middle - high], [-side, middle]]
}

const breathe = (child: string): Move[] => [{ child, alpha: [1, 0.45, 1], lasts: [600, 600], ease: 'both', loop: true }]
/** The ground and its edges breathe, and the arrows nudge outwards. */
const glow = {
  ...Object.fromEntries(['border1', 'border2', 'border3', 'border4', 'bottom'].map((child, i) => [`t${i + 1}`, breathe(child)])),
  t6: [{ child: 'arrow', scale: [1, 1.05, 1], lasts: [350, 350], ease: 'both', loop: true }],
} satisfies Record<string, Move[]>

/** The glowing ground and the four edges of a chosen item, two behind it and two in front. */
const edge = (name: string, skin: 'rising' | 'falling', cells: number, side: 1 | -1, back: boolean) =>
  child(name, { skin }, [side * 24 * cells, front[1] - cells * (back ? 36 : 12)], [48 * cells + 12, 24 * cells + 12], { hidden: true })

/** The two edges behind an item. Those of land are drawn over its trees, which would hide them. */
const farEdges = (cells: number) => [edge('border1', 'rising', cells, -1, true), edge('border2', 'falling', cells, 1, true)]

/** Arrows stand around an item that is being moved; land stays where it is. */
const below = (cells: number): Child[] => [
  child('arrow', cells > 4 ? empty : { skin: 'moves' }, [0, front[1] - 24 * cells], [96 * (cells + 1.6), 48 * (cells + 1.6)], {
    hidden: true,
  }),
  child('bottom', icon('footprint'), [0, front[1] - 24 * cells], [96 * cells, 48 * cells], { hidden: true }),
  ...(cells > 4 ? [] : farEdges(cells)),
]
const holder = (name: string, at: Point = corner) => child(name, empty, at, corner)

/** On a small site the sign shrinks, or it would hide all of it. */
const signScale = (cells: number) => Math.min(1, 0.25 + cells / 4)

const marks = (cells: number): Child[] => [
  child('tips', empty, [0, above(cells)], corner),
  child('sign', use('MapBuildingSiteSign'), [0, cells > 4 ? -20 : 48 - 42 * signScale(cells)], [90, 84], {
    on: { ConstructCtl: 1 },
    scale: signScale(cells),
  }),
  child('pBar', use('BuildProgressBar'), [0, above(cells) + (cells < 3 ? 90 : 58)], [116, 28], { on: { ConstructCtl: 1 } }),
]
const done = (cells: number) => child('buildComplete', icon('tipFinished'), [0, above(cells) + 46], [76, 92], { on: { ConstructCtl: 2 } })

const item = (cells: number): Layout => ({
  size: [96 * cells, 48 * cells],
  controllers: ['ConstructCtl'],
  transitions: glow,
  touch: body(cells, cells > 4 ? 60 : undefined),
  children: [
    ...below(cells),
    // The woods of a land slot stand 120 higher than their ground.
    ...['bsite', 'base', 'aniBase', 'dino', 'bdino'].map((name) =>
      holder(name, cells > 4 && name.startsWith('b') && name !== 'bdino' ? [0, -120] : corner),
    ),
    ...(cells > 4 ? farEdges(cells) : []),
    edge('border3', 'falling', cells, -1, false),
    edge('border4', 'rising', cells, 1, false),
    done(cells),
    ...marks(cells),
    // The trees that the tutorial points at: all of the woods don't fit on a screen.
    ...(cells > 4 ? [child('guideNode', empty, [96, -110], [170, 130])] : []),
  ],
})

/** A home for dinosaurs. The adult walks around its middle; the baby, and before it the nest, has its place in front. */
function shelter(cells: 3 | 4, [nest, brooding]: readonly [string, string]): Layout {
  const young: Point = [10, -6]
  /** Where the adult would stand, clear of the baby. */
  const board: Point = [-48, -22 * cells]
  const hatch = (...pages: number[]) => ({ on: { HatchCtl: pages } })
  const scale = strollScales[cells]
  /** The middle of its stroll lies on the middle of the ground. */
  const adult: Point = cells === 3 ? [-166 * scale, -24 - 87 * scale] : [-200 * scale, -48 - 110 * scale]
  const baby: Point = cells === 3 ? [-144, -144] : [-188, -156]
  return {
    size: [96 * cells, 48 * cells],
    controllers: ['ConstructCtl', 'HatchCtl'],
    transitions: glow,
    touch: body(cells),
    children: [
      ...below(cells),
      holder('bsite'),
      holder('base'),
      { ...holder('dino', adult), scale },
      holder('bdino', baby),
      child(nest, icon('emptyNest'), young, [78, 62], hatch(1)),
      child('egg', use('MapEgg'), young, [78, 62], hatch(2, 3)),
      child(brooding, icon('brooding'), [young[0], young[1] - 16], [110, 80], hatch(3)),
      holder('fence'),
      child('stars', use('MapBuildingStar'), [0, 50], [78, 30], { on: { ConstructCtl: [0, 3] } }),
      edge('border3', 'falling', cells, -1, false),
      edge('border4', 'rising', cells, 1, false),
      done(cells),
      ...marks(cells),
      child('n38', icon('dateBoard'), board, [112, 104], hatch(4)),
      child('n40', icon('tripBoard'), board, [112, 104], hatch(5)),
      holder('aniBase'),
    ],
  }
}

/** A friend's tap speeds the work up. It is hung 40 above the progress bar's middle, so its picture sits high. */
const help: Layout = {
  size: [76, 76],
  button: true,
  reach: [4, 14],
  children: [
    ...pressed({ skin: 'disc', colour: 'green' }, { anchor: corner, stretch: corner, at: [0, -22], size: [76, 82] }),
    child('n2', icon('speedUp'), [40, 14], [48, 48]),
    child('n3', icon('glint'), [64, -14], [24, 24]),
  ],
}

export const map: Record<string, Layout> = {
  MapBuildingContainer1: item(1),
  MapBuildingContainer2: item(2),
  MapBuildingContainer8: item(8),
  MapBuildingContainer3: shelter(3, ['nest', 'n36']),
  MapBuildingContainer4: shelter(4, ['n31', 'n34']),
  MapEgg: {
    size: [88, 70],
    controllers: ['EggCtl'],
    children: [0, 1, 2, 3, 4, 5, 6, 7].map((i) => filling(`n${i}`, icon(`egg${i}`), 0, { on: { EggCtl: i } })),
  },
  /** The page is the level. */
  MapBuildingStar: {
    size: [78, 30],
    controllers: ['StarNumCtl'],
    children: [1, 2, 3].map((level) => filling(`n${level - 1}`, icon(`stars${level}`), 0, { on: { StarNumCtl: level } })),
  },
  /** Its upper left corner stands 38 left of the item's middle line. */
  MapBuildingTip: {
    size: [76, 92],
    reach: corner,
    children: [filling('n2', icon('tipBubble')), child('icon', empty, [38, 37], [64, 64])],
  },
  MapBuildingAccBtn: help,
  /** Stars burst once around this point. */
  MapBuildingFinishAni: { size: [0, 0], children: [child('ani', { film: 'finish' }, corner, [240, 240])] },
  BuildProgressBar: {
    size: [116, 28],
    children: [filling('n0', { skin: 'progress' }), filling('bar', { skin: 'filling', colour: 'green' }, -4)],
  },
  /** Small things are grabbed by this larger ground while they are moved. */
  MapBuildingTouchAssist: {
    size: [288, 144],
    touch: [
      [0, -48],
      [144, 24],
      [0, 96],
      [-144, 24],
    ],
    children: [child('bottom', icon('footprint'), [0, 24], [288, 144])],
  },
  /** How many keepers work here. */
  MapBuildingSiteSign: {
    size: [90, 84],
    children: [filling('n2', icon('keeperBoard')), child('text', words('0', 25), [58, 26], [34, 32])],
  },
  MapBuildingCollectTip: {
    size: [150, 44],
    controllers: ['CurrencyCtl'],
    transitions: { fly: [{ place: [corner, [0, -60], [0, -90]], alpha: [1, 1, 0], lasts: [500, 300], ease: 'out' }] },
    children: [
      child('coinText', white('', 24), [52, 22], [60, 32]),
      child('expText', white('', 24), [124, 22], [50, 32]),
      child('n3', icon('coin'), [16, 22], [32, 32], { on: { CurrencyCtl: 0 } }),
      child('n8', icon('gem'), [16, 22], [32, 32], { on: { CurrencyCtl: 1 } }),
      child('n11', icon('food'), [16, 22], [32, 32], { on: { CurrencyCtl: 2 } }),
      child('n4', icon('experience'), [90, 22], [32, 32]),
    ],
  },
}
