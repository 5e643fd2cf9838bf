/*
 * Holds the drawing data and the two moves of eight four-legged creatures, keyed by name. The
 * strings of numbers go through points and spikes while the module loads, so readers of species
 * share the same results, and changing one in place changes it for all of them. The moves come
 * from acts as plain values and are not run here. Tail, trunk, neck and legs share one set of
 * coordinates, with the tip of the tail at the lowest x and the neck at the highest. The parts of
 * a head count from an origin of their own.
 */
import { blast, charge, drum, graze, hammer, prance, scratch, shake, snap, stamp, stretch, tailBlow, thrust, trumpet, yawn } from './acts'
import type { Move } from './motion'
import { points, type Row, spikes } from './row'

/** What a species looks like, and what it does for leisure and in a fight. */
export interface Species {
  /**
   * Each entry below gives colour, belly, tail, trunk, neck, head and legs; ridges, armour, mane,
   * tailEnd and the like stand only where a species has them. The body's lists run from back to
   * front: in Diplodocus the tail goes from x -168 to -78, the trunk from -46 to 52 and the neck
   * from 61 to 81. New points belong in that order. The skull starts at 0 0 in each entry, so
   * moving a neck needs no new numbers in the head's own lists.
   */
  row: Row
  /**
   * No two species share this move: the eight entries name eight different ones, from graze to
   * prance. The field is required, so a new species doesn't compile without it.
   */
  xiuxian: Move
  /**
   * Moves may be shared here: Stegosaurus and Ankylosaurus both use tailBlow, so a change to it in
   * acts shows on both. The other six attacks belong to one species each.
   */
  attack: Move
}

/**
 * Shared by the three horns of Triceratops and the last group of spikes on Stegosaurus, so one
 * change recolours both animals.
 */
const ivory = '#fff3d6'
/**
 * The order counts, because Chromicorn takes its colours by position. Its mane needs as many
 * colours as nape has locks, six of each: a seventh colour would get undefined for its points. Its
 * tail takes only the first five, from '#f2606a' to '#4fb4e8', so '#9a78e0' appears in the mane
 * alone.
 */
const rainbow = ['#f2606a', '#ff9f45', '#ffd84d', '#6fce5f', '#4fb4e8', '#9a78e0']

/** The locks of a mane, from the shoulders up to the crown. */
const nape = [
  points('-17 20 7, -30 30 8, -42 46 1'),
  points('-13 10 7, -27 18 8, -42 33 1'),
  points('-9 0 7, -25 6 8, -41 20 1'),
  points('-7 -10 7, -23 -7 8, -40 6 1'),
  points('-5 -19 7, -20 -20 8, -37 -8 1'),
  points('2 -27 7, -13 -33 8, -31 -24 1'),
]

/**
 * A key that isn't here still has the type Species but gives undefined at run time. Chromicorn
 * computes some of its parts. Its mane reverses a copy of rainbow, because reverse works in place
 * and would also turn round the colours that tailEnd slices afterwards. The first lock gets
 * '#9a78e0', the sixth '#f2606a'; the first four lie behind, and a seventh in the body's colour is
 * added. The five strands of the tail fan out evenly: their ends stand at y -22 + i * 11, which
 * gives -22, -11, 0, 11 and 22.
 */
export const species: Record<string, Species> = {
  Diplodocus: {
    xiuxian: graze,
    attack: stamp,
    row: {
      colour: '#5bb7c9',
      belly: '#f7e7b8',
      tail: points('-168 -104 1.5, -146 -78 4.5, -114 -66 9, -78 -72 17'),
      trunk: points('-46 -81 26, -8 -85 36, 28 -90 31, 52 -108 21.5'),
      neck: points('61 -121 18, 68 -134 15.8, 73.5 -147 14.3, 77.5 -159 13.4, 81 -170 13'),
      head: {
        skull: points('0 0 13, 5 -17 19, 24 -24 19, 42 -17 15, 52 -15 13.5'),
        jaw: points('12 -6 12, 30 -3 9, 49 -6 7'),
        mouth: 0.4,
        leaf: true,
        eye: [25, -28, 10.5],
        nostril: [56, -22],
      },
      legs: { back: [-36, -76, 20], front: [26, -76, 19] },
      spots: points('2.5 -0.45 0.3, 4.5 -0.64 0.28, 5.1 -0.64 0.3, 5.75 -0.58 0.28, 8.5 -0.4 0.22, 10.5 -0.4 0.22'),
    },
  },
  Triceratops: {
    xiuxian: shake,
    attack: charge,
    row: {
      colour: '#ee7f4b',
      belly: '#f8eec4',
      tail: points('-128 -42 2, -104 -50 7, -78 -58 15'),
      trunk: points('-48 -68 28, -8 -74 37, 32 -74 31'),
      neck: points('54 -80 24'),
      head: {
        skull: points('0 0 23, 18 3 25, 40 9 18, 55 17 12, 61 26 5'),
        jaw: points('18 18 12, 36 26 9, 52 27 5'),
        eye: [24, -3, 9],
        nostril: [52, 10],
        mouth: 0.4,
        apart: true,
        beak: '#f0cf8c',
        parts: [
          {
            points: points('2 4 22, -10 -26 36, -14 -36 34'),
            colour: '#ffd45e',
            behind: true,
            dots: points('-42 -34 5, -34 -56 5, -14 -66 5, 8 -60 5, 20 -42 5'),
          },
          { points: points('24 -16 6, 34 -36 4.5, 54 -50 1'), colour: ivory, behind: true },
          { points: points('14 -18 7, 22 -40 5, 42 -58 1'), colour: ivory },
          { points: points('48 2 5, 53 -8 3.5, 60 -16 1'), colour: ivory },
        ],
      },
      legs: { back: [-40, -60, 20], front: [18, -60, 19] },
      spots: points('2.5 -0.45 0.3, 3.5 -0.62 0.3, 4.1 -0.64 0.28, 4.6 -0.55 0.28'),
    },
  },
  Stegosaurus: {
    xiuxian: stretch,
    attack: tailBlow,
    row: {
      colour: '#a98bdc',
      belly: '#f6e6d2',
      tail: points('-150 -72 3, -120 -66 7, -84 -72 15'),
      trunk: points('-46 -84 28, -4 -90 38, 36 -74 29, 56 -62 20'),
      neck: points('73 -58 15, 87 -59 14'),
      head: {
        skull: points('0 0 14, 13 -2 16, 31 3 12.5, 43 6 10.5'),
        jaw: points('-2 2 11.5, 20 11 8.5, 40 13 6'),
        eye: [16, -5, 8.5],
        nostril: [46, 1],
        mouth: 0.4,
      },
      legs: { back: [-36, -70, 20], front: [28, -64, 17] },
      ridges: [
        { colours: ['#d9793a'], spikes: spikes('1.5 18 5 8, 2.5 28 7 12, 3.5 36 8 15, 4.5 38 8 16, 5.4 28 7 12') },
        { colours: ['#ffb14a'], spikes: spikes('2.05 24 6 10, 3.05 36 8 14, 4 44 9 18, 4.95 34 8 14, 5.8 20 6 9') },
        { colours: [ivory], spikes: spikes('0.25 26 4.5 3.4 0.7, 0.7 28 5 3.8 0.5') },
      ],
    },
  },
  Ankylosaurus: {
    xiuxian: drum,
    attack: tailBlow,
    row: {
      colour: '#7d93c4',
      belly: '#f8e6c0',
      accent: '#f1d49a',
      tail: points('-138 -48 5, -112 -46 7, -84 -50 13'),
      trunk: points('-52 -56 26, -8 -62 36, 36 -58 29'),
      neck: points('58 -54 20'),
      head: {
        skull: points('0 0 19, 16 0 20, 34 6 14, 42 8 12'),
        jaw: points('14 12 11, 28 17 8, 43 15 6.5'),
        eye: [20, -4, 8],
        nostril: [47, 3],
        mouth: 0.5,
        apart: true,
        parts: [
          { points: points('0 -10 7, -10 -22 4, -20 -28 1'), colour: '#f1d49a', behind: true },
          { points: points('-2 8 6, -14 8 4, -24 4 1'), colour: '#f1d49a' },
        ],
      },
      legs: { back: [-42, -46, 18], front: [26, -46, 17] },
      ridges: [
        {
          colours: ['#f1d49a'],
          spikes: spikes('1.1 10 5 4, 1.7 12 6 5, 2.4 14 7 6, 3 15 8 6, 3.5 16 8 6, 4 16 8 6, 4.5 16 8 6, 5 14 7 5'),
        },
      ],
      armour: points(
        '2.45 -0.2 0.24, 3.45 -0.5 0.2, 3.85 -0.56 0.2, 4.25 -0.56 0.2, 4.65 -0.5 0.2, 3.65 -0.14 0.16, 4.05 -0.16 0.17, 4.45 -0.16 0.17',
      ),
      tailEnd: [
        { points: points('-4 -9 11, -6 -10 11'), colour: '#e0b878' },
        { points: points('-16 0 13, -18 0 13'), colour: '#e0b878' },
        { points: points('-4 7 11.5, -6 8 11.5'), colour: '#f1d49a' },
      ],
    },
  },
  Brachiosaurus: {
    xiuxian: yawn,
    attack: hammer,
    row: {
      colour: '#f2b84b',
      belly: '#fff0c9',
      tail: points('-112 -30 2, -94 -42 7, -70 -58 15'),
      trunk: points('-42 -74 26, -4 -92 36, 30 -108 30, 48 -134 19'),
      neck: points('57 -160 14, 62 -184 12.5, 65 -204 12'),
      head: {
        skull: points('0 0 12, 4 -13 15, 20 -16 14, 38 -9 11, 46 -8 10.5'),
        jaw: points('12 -5 7, 26 0 7, 42 -1 5.5'),
        eye: [18, -17, 7.5],
        nostril: [46, -14],
        mouth: 0.4,
        parts: [{ points: points('10 -24 8, 20 -30 9, 30 -22 7'), colour: '#e09a34', behind: true }],
      },
      legs: { back: [-34, -68, 19], front: [22, -88, 18] },
      spots: points(
        '2.5 -0.4 0.36, 3.5 -0.5 0.32, 4.05 -0.1 0.22, 4.2 -0.66 0.28, 4.7 -0.2 0.24, 4.9 -0.68 0.28, 5.6 -0.3 0.26, 6.5 -0.4 0.34, 7.5 -0.1 0.34, 8.5 -0.42 0.3',
      ),
    },
  },
  Protoceratops: {
    xiuxian: scratch,
    attack: snap,
    row: {
      colour: '#f29a7e',
      belly: '#fdebd0',
      tail: points('-84 -44 2, -66 -38 6, -48 -40 11'),
      trunk: points('-30 -46 17, -2 -50 23, 22 -50 19'),
      neck: points('36 -58 15'),
      head: {
        skull: points('0 0 15, 12 0 18, 28 5 13, 38 11 8.5, 42 18 4'),
        jaw: points('12 12 9, 24 18 7, 36 19 4'),
        eye: [15, -3, 8.5],
        nostril: [36, 5],
        mouth: 0.42,
        apart: true,
        beak: '#f6d9a0',
        parts: [
          { points: points('4 0 15, -10 -16 20, -18 -24 17'), colour: '#d9646e', behind: true },
          { points: points('0 -8 8, -11 -18 11, -17 -24 9'), colour: '#f0908c', behind: true },
        ],
      },
      legs: { back: [-24, -42, 14], front: [14, -42, 13] },
      spots: points('2.5 -0.4 0.32, 3.5 -0.55 0.3, 4.1 -0.6 0.28'),
    },
  },
  Parasaurolophus: {
    xiuxian: trumpet,
    attack: blast,
    row: {
      colour: '#e8709a',
      belly: '#fde6d8',
      tail: points('-146 -92 2, -118 -86 9, -82 -86 18'),
      trunk: points('-46 -88 27, -8 -88 33, 28 -86 26, 48 -100 18'),
      neck: points('62 -120 13.5, 72 -138 13'),
      head: {
        skull: points('0 0 13, 8 -12 16, 26 -10 13, 42 -1 10, 52 2 10.5'),
        jaw: points('12 -2 7, 28 5 6, 46 9 5.5'),
        eye: [16, -14, 8.5],
        nostril: [52, -4],
        mouth: 0.4,
        parts: [{ points: points('16 -18 9, -10 -36 8, -34 -44 7.5, -46 -42 6'), colour: '#ffc94f', behind: true }],
      },
      legs: { back: [-36, -78, 21], front: [24, -72, 14] },
      spots: points('1.6 -0.4 0.32, 2.4 -0.5 0.3, 3.5 -0.58 0.28, 4.15 -0.62 0.28, 4.8 -0.58 0.28'),
    },
  },
  Chromicorn: {
    xiuxian: prance,
    attack: thrust,
    row: {
      colour: '#f4e3f7',
      belly: '#fffaf0',
      nails: '#ffd35c',
      tail: points('-100 -80 4, -82 -64 7, -58 -60 13'),
      trunk: points('-34 -64 20, -4 -66 26, 24 -68 22, 40 -82 17'),
      neck: points('50 -100 14, 56 -114 13'),
      head: {
        skull: points('0 0 13, 5 -14 17, 22 -16 16, 36 -8 12, 42 -6 11'),
        jaw: points('12 -4 7, 24 1 7, 38 1 5.5'),
        eye: [19, -17, 9],
        nostril: [44, -11],
        mouth: 0.4,
        parts: [{ points: points('24 -28 6, 32 -48 3.6, 40 -66 1'), colour: '#ffd35c' }],
      },
      mane: [...rainbow]
        .reverse()
        .map((colour, i) => ({ colour, behind: i < 4, points: nape[i] }))
        .concat([{ colour: '#f4e3f7', behind: false, points: points('0 -27 6, -5 -36 6, -9 -47 1') }]),
      tailEnd: rainbow.slice(0, 5).map((colour, i) => ({
        colour,
        points: [
          [2, 0, 5],
          [-12, -16 + i * 8, 7.5],
          [-32, -22 + i * 11, 1],
        ],
      })),
      legs: { back: [-28, -58, 16], front: [18, -58, 15] },
      spots: points('2.5 -0.3 0.3, 3.55 -0.55 0.26, 3.95 -0.2 0.18, 4.3 -0.6 0.24'),
      spotColour: '#f5a8cf',
    },
  },
}
