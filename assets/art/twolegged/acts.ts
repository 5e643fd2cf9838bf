/*
 * Describes movements as tables of keys, where a time from 0 to 1 is a share of the length in ms
 * and each table is named after a bone of the figure. Resting and fainting take a plan and are
 * passed through the grounding step at once, while the table by species holds plain motions that
 * still lack a plan. The tables made with moves and turns begin and end at zero, so an act starts
 * from and returns to the same pose. Fainting has only keys at time 0 and is thus one held pose,
 * its hips lowered by 0.42 of their height.
 */
import type { Action, Key } from '../creature'
import type { Plan } from './figure'
import { blinks, grounded, type Motion, moves, shut, sway, turns } from './motion'

/** The same keys for the near and the far arm, leg or wing. */
export const both = (name: string, keys: readonly Key[]): Action['keys'] => ({ [`${name}Near`]: keys, [`${name}Far`]: keys })

/** Breathing, blinking, a swaying tail. */
export const rest = (plan: Plan, ms: number): Action =>
  grounded(plan, {
    ms,
    keys: {
      hips: moves({ 0: [0, 0], 0.5: [0, 2.4], 1: [0, 0] }),
      trunk: turns({ 0: 0, 0.5: 1.2, 1: 0 }),
      neck: turns({ 0: 0, 0.5: 2.4, 1: 0 }),
      head: turns({ 0: 0, 0.55: -3.5, 1: 0 }),
      tail: sway(4),
      tailTip: sway(8, 0.16),
      ...both('arm', turns({ 0: 0, 0.5: 5, 1: 0 })),
      ...both('hand', turns({ 0: 0, 0.55: -6, 1: 0 })),
      eye: blinks(0.3, 0.38, 0.82),
    },
  })

/** Sits down hard and hears birds singing. */
export const faint = (plan: Plan): Action =>
  grounded(plan, {
    ms: 1000,
    keys: {
      hips: [{ at: 0, x: -8, y: plan.height * 0.42 }],
      trunk: [{ at: 0, turn: 12 }],
      neck: [{ at: 0, turn: 26 }],
      head: [{ at: 0, turn: 2 }],
      jaw: [{ at: 0, turn: 12 }],
      tail: [{ at: 0, turn: -16 }],
      tailTip: [{ at: 0, turn: -8 }],
      ...both('arm', [{ at: 0, turn: 34 }]),
      eye: [{ at: 0, scaleY: 0.01 }],
    },
    feet: { Near: [{ at: 0, x: 10 }], Far: [{ at: 0, x: 16 }] },
  })

/**
 * One label object serves all five attacks, so changing it shifts the mark for every species. The
 * keys are built around 0.5: there the hips reach their furthest point forward in each attack, and
 * the jaws of Tyrannosaurus and Spinosaurus, still wide open at 0.44, are shut. In an attack of
 * 1100 ms that moment comes after 550 ms, in one of 950 ms after 475. Anyone who retimes a blow
 * has to keep its keys and this mark together, or give that attack a label of its own.
 */
const hit = { attackEnd: 0.5 }

/** What each species does at its leisure and when it attacks. */
export const acts: Record<string, { leisure: Motion; attack: Motion }> = {
  /** Breathes in, then roars with its chest out; bites with a step forward. */
  Tyrannosaurus: {
    leisure: {
      ms: 2800,
      keys: {
        hips: moves({ 0: [0, 0], 0.2: [-6, 7], 0.34: [5, -2], 0.7: [5, -2], 0.88: [0, 0], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.2: 7, 0.34: -11, 0.7: -11, 0.88: 0, 1: 0 }),
        neck: turns({ 0: 0, 0.2: 9, 0.34: -8, 0.7: -8, 0.88: 0, 1: 0 }),
        head: turns({ 0: 0, 0.2: 6, 0.34: -10, 0.42: -5, 0.5: -11, 0.58: -5, 0.66: -11, 0.86: 0, 1: 0 }),
        jaw: turns({ 0: 0, 0.22: 0, 0.34: 30, 0.42: 25, 0.5: 31, 0.58: 25, 0.68: 30, 0.8: 0, 1: 0 }),
        tail: turns({ 0: 0, 0.2: -6, 0.36: 12, 0.7: 10, 0.9: 0, 1: 0 }),
        tailTip: turns({ 0: 0, 0.24: -8, 0.4: 18, 0.55: 8, 0.7: 18, 0.92: 0, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.2: 20, 0.34: -42, 0.42: -28, 0.5: -44, 0.58: -28, 0.68: -42, 0.86: 0, 1: 0 })),
        eye: shut(0.34, 0.72),
      },
    },
    attack: {
      ms: 1100,
      labels: hit,
      keys: {
        hips: moves({ 0: [0, 0], 0.3: [-16, 9], 0.5: [32, 6], 0.64: [32, 6], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.3: -13, 0.5: 15, 0.64: 13, 1: 0 }),
        neck: turns({ 0: 0, 0.3: -18, 0.5: 14, 0.64: 12, 1: 0 }),
        head: turns({ 0: 0, 0.3: -4, 0.44: -24, 0.5: -10, 0.56: -18, 0.64: -12, 1: 0 }),
        jaw: turns({ 0: 0, 0.12: 0, 0.3: 28, 0.44: 36, 0.5: 0, 1: 0 }),
        tail: turns({ 0: 0, 0.3: -8, 0.5: 14, 0.7: 10, 1: 0 }),
        tailTip: turns({ 0: 0, 0.34: -14, 0.56: 18, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.3: 24, 0.5: -40, 0.7: -20, 1: 0 })),
      },
      feet: {
        Near: moves({ 0: [0, 0], 0.3: [0, 0], 0.4: [22, -14], 0.48: [42, 0], 0.7: [42, 0], 0.82: [20, -12], 0.94: [0, 0], 1: [0, 0] }),
      },
    },
  },
  /** Preens the feathers of its arm and shakes them; jumps with both feet first. */
  Velociraptor: {
    leisure: {
      ms: 2800,
      keys: {
        hips: moves({ 0: [0, 0], 0.2: [-4, 5], 0.66: [-4, 5], 0.78: [0, -1], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.2: -6, 0.66: -6, 0.72: 4, 0.76: -4, 0.8: 4, 0.84: -3, 0.9: 0, 1: 0 }),
        neck: turns({ 0: 0, 0.2: 22, 0.3: 26, 0.4: 22, 0.5: 26, 0.64: 22, 0.76: -6, 1: 0 }),
        head: turns({ 0: 0, 0.2: 34, 0.3: 43, 0.4: 33, 0.5: 43, 0.64: 34, 0.74: -6, 0.79: 8, 0.84: -6, 0.9: 0, 1: 0 }),
        jaw: turns({ 0: 0, 0.2: 0, 0.25: 14, 0.3: 0, 0.35: 14, 0.4: 0, 0.45: 14, 0.5: 0, 1: 0 }),
        armNear: turns({ 0: 0, 0.2: -35, 0.64: -35, 0.72: -60, 0.76: -30, 0.8: -60, 0.84: -30, 0.92: 0, 1: 0 }),
        handNear: turns({ 0: 0, 0.2: -10, 0.64: -10, 0.76: -40, 0.92: 0, 1: 0 }),
        tail: turns({ 0: 0, 0.2: -8, 0.66: -8, 0.74: 10, 0.8: -6, 0.86: 6, 1: 0 }),
        tailTip: sway(10),
        eye: shut(0.22, 0.62),
      },
    },
    attack: {
      ms: 950,
      labels: hit,
      keys: {
        hips: moves({ 0: [0, 0], 0.26: [-12, 14], 0.42: [24, -46], 0.5: [42, -38], 0.66: [34, 8], 0.76: [26, 0], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.26: 12, 0.42: -22, 0.5: -26, 0.66: 8, 1: 0 }),
        neck: turns({ 0: 0, 0.26: -10, 0.5: 16, 0.66: -6, 1: 0 }),
        head: turns({ 0: 0, 0.26: -4, 0.5: 10, 0.66: 0, 1: 0 }),
        jaw: turns({ 0: 0, 0.26: 0, 0.42: 26, 0.54: 26, 0.66: 0, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.26: 30, 0.42: -70, 0.54: -76, 0.7: 0, 1: 0 })),
        tail: turns({ 0: 0, 0.26: 12, 0.46: -20, 0.66: 12, 1: 0 }),
        tailTip: turns({ 0: 0, 0.3: 12, 0.5: -20, 0.7: 14, 1: 0 }),
      },
      feet: {
        Near: [
          { at: 0 },
          { at: 0.28 },
          { at: 0.42, x: 36, y: -44, turn: -20 },
          { at: 0.5, x: 74, y: -52, turn: -50 },
          { at: 0.64, x: 34 },
          { at: 0.76, x: 34 },
          { at: 0.85, x: 16, y: -12 },
          { at: 0.94 },
          { at: 1 },
        ],
        Far: [
          { at: 0 },
          { at: 0.3 },
          { at: 0.42, x: 16, y: -30, turn: 20 },
          { at: 0.5, x: 52, y: -40, turn: -30 },
          { at: 0.64, x: 30 },
          { at: 0.82, x: 30 },
          { at: 0.9, x: 14, y: -10 },
          { at: 0.98 },
          { at: 1 },
        ],
      },
    },
  },
  /** Stretches like a cat and yawns; rears up and snaps down. */
  Spinosaurus: {
    leisure: {
      ms: 3200,
      keys: {
        hips: moves({ 0: [0, 0], 0.25: [-10, 4], 0.65: [-10, 4], 0.85: [0, 0], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.25: 13, 0.65: 14, 0.85: 0, 1: 0 }),
        neck: turns({ 0: 0, 0.25: -18, 0.6: -26, 0.85: 0, 1: 0 }),
        head: turns({ 0: 0, 0.25: -10, 0.45: -24, 0.62: -22, 0.8: 4, 1: 0 }),
        jaw: turns({ 0: 0, 0.2: 0, 0.42: 34, 0.6: 36, 0.74: 0, 0.8: 8, 0.86: 0, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.25: -40, 0.65: -48, 0.85: 0, 1: 0 })),
        ...both('hand', turns({ 0: 0, 0.3: 20, 0.65: 24, 0.85: 0, 1: 0 })),
        tail: turns({ 0: 0, 0.3: 14, 0.65: 16, 0.88: 0, 1: 0 }),
        tailTip: turns({ 0: 0, 0.35: 20, 0.5: 10, 0.65: 22, 0.9: 0, 1: 0 }),
        eye: shut(0.3, 0.78),
      },
    },
    attack: {
      ms: 1200,
      labels: hit,
      keys: {
        hips: moves({ 0: [0, 0], 0.32: [-12, 2], 0.5: [24, 12], 0.66: [24, 12], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.32: -26, 0.5: 14, 0.66: 13, 1: 0 }),
        neck: turns({ 0: 0, 0.32: -12, 0.5: 22, 0.66: 18, 1: 0 }),
        head: turns({ 0: 0, 0.32: 8, 0.44: -16, 0.5: -8, 0.58: -2, 0.66: -8, 1: 0 }),
        jaw: turns({ 0: 0, 0.16: 0, 0.34: 30, 0.44: 34, 0.5: 0, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.32: -80, 0.5: 10, 0.66: 10, 1: 0 })),
        ...both('hand', turns({ 0: 0, 0.32: -30, 0.5: 30, 1: 0 })),
        tail: turns({ 0: 0, 0.32: 14, 0.5: 2, 0.7: 10, 1: 0 }),
        tailTip: turns({ 0: 0, 0.36: 20, 0.56: -10, 1: 0 }),
      },
    },
  },
  /** Scratches its side with a foot; runs against things with its head. */
  Pachycephalosaurus: {
    leisure: {
      ms: 2600,
      keys: {
        hips: moves({ 0: [0, 0], 0.2: [12, 4], 0.7: [12, 4], 0.9: [0, 0], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.2: -9, 0.7: -9, 0.9: 0, 1: 0 }),
        neck: turns({ 0: 0, 0.2: 20, 0.7: 22, 0.88: 0, 1: 0 }),
        head: turns({ 0: 0, 0.2: 10, 0.3: 16, 0.4: 8, 0.5: 16, 0.6: 8, 0.7: 14, 0.78: -8, 0.84: 8, 0.9: -4, 1: 0 }),
        jaw: turns({ 0: 0, 0.24: 0, 0.32: 12, 0.66: 12, 0.74: 0, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.2: -50, 0.7: -50, 0.88: 0, 1: 0 })),
        tail: turns({ 0: 0, 0.2: 10, 0.3: 4, 0.4: 12, 0.5: 4, 0.6: 12, 0.7: 6, 0.9: 0, 1: 0 }),
        tailTip: sway(12),
        eye: shut(0.26, 0.7),
      },
      feet: {
        Near: [
          { at: 0 },
          { at: 0.08 },
          ...Array.from({ length: 9 }, (_, i) => ({ at: 0.25 + i * 0.05, x: i % 2 ? 40 : 30, y: i % 2 ? -50 : -38, turn: -30 })),
          { at: 0.82 },
          { at: 1 },
        ],
      },
    },
    attack: {
      ms: 1050,
      labels: hit,
      keys: {
        hips: moves({ 0: [0, 0], 0.3: [-22, 10], 0.5: [38, 6], 0.56: [30, 4], 0.7: [22, 3], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.3: 10, 0.5: 20, 0.58: 8, 1: 0 }),
        neck: turns({ 0: 0, 0.3: 22, 0.5: 34, 0.58: 10, 0.76: -6, 1: 0 }),
        head: turns({ 0: 0, 0.3: 26, 0.5: 22, 0.58: 4, 0.7: -10, 0.78: 8, 0.86: -6, 1: 0 }),
        ...both('arm', turns({ 0: 0, 0.3: 50, 0.5: 64, 0.7: 0, 1: 0 })),
        tail: turns({ 0: 0, 0.3: -6, 0.5: 8, 0.62: -8, 1: 0 }),
        tailTip: turns({ 0: 0, 0.34: -12, 0.54: 16, 1: 0 }),
        eye: shut(0.46, 0.62),
      },
      feet: {
        Near: moves({ 0: [0, 0], 0.3: [0, 0], 0.4: [22, -14], 0.48: [44, 0], 0.7: [44, 0], 0.82: [20, -12], 0.94: [0, 0], 1: [0, 0] }),
      },
    },
  },
  /** Pats its full belly; swings its claws down. */
  Therizinosaurus: {
    leisure: {
      ms: 3000,
      keys: {
        hips: moves({ 0: [0, 0], 0.2: [-3, 5], 0.75: [-3, 5], 0.92: [0, 0], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.2: -7, 0.35: -5, 0.5: -8, 0.65: -5, 0.78: -7, 0.92: 0, 1: 0 }),
        neck: turns({ 0: 0, 0.2: 12, 0.75: 14, 0.92: 0, 1: 0 }),
        head: turns({ 0: 0, 0.2: 12, 0.35: 6, 0.5: 14, 0.65: 6, 0.78: 12, 0.92: 0, 1: 0 }),
        jaw: turns({ 0: 0, 0.3: 0, 0.36: 12, 0.42: 0, 0.48: 12, 0.54: 0, 1: 0 }),
        armNear: turns({ 0: 0, 0.2: 26, 0.3: 14, 0.4: 28, 0.5: 14, 0.6: 28, 0.7: 14, 0.78: 26, 0.92: 0, 1: 0 }),
        handNear: turns({ 0: 0, 0.2: 62, 0.75: 62, 0.92: 0, 1: 0 }),
        tail: sway(5),
        tailTip: sway(10, 0.15),
        eye: shut(0.24, 0.76),
      },
    },
    attack: {
      ms: 1150,
      labels: hit,
      keys: {
        hips: moves({ 0: [0, 0], 0.32: [-10, 4], 0.5: [24, 8], 0.64: [24, 8], 1: [0, 0] }),
        trunk: turns({ 0: 0, 0.32: -14, 0.5: 16, 0.64: 14, 1: 0 }),
        neck: turns({ 0: 0, 0.32: -8, 0.5: 6, 1: 0 }),
        head: turns({ 0: 0, 0.32: 10, 0.5: -12, 0.64: -10, 1: 0 }),
        jaw: turns({ 0: 0, 0.3: 0, 0.44: 22, 0.58: 18, 0.74: 0, 1: 0 }),
        armNear: turns({ 0: 0, 0.32: -118, 0.5: 4, 0.62: 12, 1: 0 }),
        armFar: turns({ 0: 0, 0.36: -128, 0.54: -10, 0.64: 0, 1: 0 }),
        ...both('hand', turns({ 0: 0, 0.32: -34, 0.5: 26, 0.62: 34, 1: 0 })),
        tail: turns({ 0: 0, 0.32: -8, 0.5: 12, 1: 0 }),
      },
    },
  },
}
