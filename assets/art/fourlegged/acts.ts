/*
 * Defines the leisure and fighting moves of the four-legged animals. Each move has a length in ms
 * and a function that turns the time t, a share of that length, into offsets, turns and scales
 * keyed by body part. hold() supplies weights that rise, stay and fall between four times, wave()
 * adds rhythm, and chain() spreads a turn over as many neck or tail bones as the figure has.
 * Nothing is remembered between calls, so a pose depends on t and the figure alone. Spread entries
 * and later keys replace earlier ones of the same name whole; they are not added up.
 */
import { blink, sway } from './gait'
import { chain, hold, type Move, through, wave } from './motion'

/** What each species does for leisure and in a fight. */

const shut = (amount: number) => ({ scaleY: 1 - amount })

/** Feet set apart, to stand low or firm. */
const apart = (by: number) => ({ backNear: { x: -by }, backFar: { x: -by }, frontNear: { x: by }, frontFar: { x: by } })

/** Bends down for a leaf, lifts its head and chews with closed eyes. */
export const graze: Move = {
  ms: 4200,
  at: (t, figure) => {
    // The leaf moves to the lips between 0.28 and 0.3, while the head is fully down (0.24 to 0.33)
    // and the jaw is closing on it (0.27 to 0.31). From 0.6 it slides back and shrinks as the
    // animal chews.
    const [low, chew, leaf] = [hold(t, 0.04, 0.24, 0.33, 0.52), hold(t, 0.5, 0.56, 0.86, 0.92), hold(t, 0.28, 0.3, 0.6, 0.9)]
    const bite = hold(t, 0.18, 0.24, 0.27, 0.31) + chew * (0.35 + 0.35 * wave(t, 14))
    // figure.bite is a real distance on this animal, whereas movements shrink with its size.
    // Dividing cancels that: at size 0.5 a way of 20 is given as 40 and comes out as 20.
    return {
      trunk: { turn: 7 * low },
      ...chain('neck', figure.neck, () => 100 * low - 6 * chew),
      head: { turn: -34 * low + chew * (3 * wave(t, 7) - 4) },
      jaw: { turn: 17 * bite },
      eye: shut(hold(t, 0.54, 0.58, 0.82, 0.86)),
      leaf: {
        x: (figure.bite[0] / figure.size) * leaf,
        y: (figure.bite[1] / figure.size) * leaf,
        scaleX: 1 + 0.35 * leaf,
        scaleY: 1 + 0.35 * leaf,
      },
      ...sway(figure, t, 8 + 10 * chew, 4),
      frontNear: { x: 12 * low },
      frontFar: { x: 16 * low },
    }
  },
}

/** Shakes itself from head to tail like a wet dog. */
export const shake: Move = {
  ms: 2600,
  at: (t, figure) => {
    // The body starts 0.12 after the head and settles later, so the shaking runs backwards.
    // Everything beats nine times, and only the phases differ.
    const [head, body] = [hold(t, 0.18, 0.3, 0.55, 0.75), hold(t, 0.3, 0.42, 0.62, 0.82)]
    return {
      trunk: { y: 3 * head, turn: 2.2 * body * wave(t, 9) },
      chest: { scaleY: 1 + 0.03 * body * wave(t, 9, 0.2) },
      head: { turn: 8 * hold(t, 0.02, 0.16, 0.3, 0.8) + 13 * head * wave(t, 9, 0.2), scaleX: 1 - 0.1 * head * (1 + wave(t, 9)) },
      jaw: { turn: 6 * head },
      eye: shut(hold(t, 0.14, 0.2, 0.72, 0.78)),
      ...chain('tail', figure.tail, (place) => 30 * body * wave(t, 9, place * 0.4)),
    }
  },
}

/** Stretches its forelegs, rump in the air, and yawns. */
export const stretch: Move = {
  ms: 3600,
  at: (t, figure) => {
    // The wag begins at 0.74, when the bow is almost over. The paws are out by 0.22, before the
    // bow is full at 0.28.
    const [bow, wag] = [hold(t, 0.05, 0.28, 0.6, 0.78), hold(t, 0.74, 0.8, 0.9, 0.98)]
    const paws = { x: 17 * hold(t, 0.05, 0.22, 0.62, 0.78) }
    return {
      trunk: { turn: 13 * bow + 1.5 * wag * wave(t, 12), x: -7 * bow },
      ...chain('neck', figure.neck, () => -26 * bow),
      head: { turn: -16 * bow },
      jaw: { turn: 32 * hold(t, 0.2, 0.36, 0.54, 0.62) },
      eye: shut(hold(t, 0.22, 0.3, 0.62, 0.68)),
      ...chain('tail', figure.tail, (place) => 34 * bow + 40 * wag * wave(t, 6, place * 0.3)),
      frontNear: paws,
      frontFar: paws,
    }
  },
}

/** Lies down on its belly and beats time with its tail. */
export const drum: Move = {
  ms: 3800,
  at: (t, figure) => {
    const lie = hold(t, 0.04, 0.18, 0.84, 0.97)
    // Cutting off the negative half of the wave lets the tail rest between beats. The head sways
    // with the same count and phase and so keeps time.
    const beat = hold(t, 0.2, 0.28, 0.78, 0.84) * Math.max(0, wave(t, 6, 0.1))
    return {
      trunk: { y: 25 * lie - 2 * beat },
      ...chain('neck', figure.neck, () => 6 * lie),
      head: { turn: 5 * lie * wave(t, 6, 0.1) - 4 * lie },
      eye: shut(hold(t, 0.24, 0.3, 0.74, 0.8)),
      ...chain('tail', figure.tail, () => -12 * lie + 46 * beat),
      ...apart(15 * lie),
    }
  },
}

/** Lifts its long neck high, yawns wide and smacks its lips. */
export const yawn: Move = {
  ms: 3800,
  at: (t, figure) => {
    const [up, smack] = [hold(t, 0.06, 0.3, 0.5, 0.68), hold(t, 0.66, 0.7, 0.84, 0.9)]
    // The two eye weights never overlap, one ending at 0.64 and the other starting at 0.72. Their
    // sum therefore stays within 1, and shut() does not turn the eye upside down.
    return {
      trunk: { turn: -2.5 * up },
      chest: { scaleY: 1 + 0.04 * hold(t, 0.06, 0.3, 0.42, 0.6) },
      ...chain('neck', figure.neck, () => -14 * up + 10 * smack),
      head: { turn: -18 * up + 6 * smack },
      jaw: { turn: 36 * hold(t, 0.16, 0.3, 0.48, 0.58) + smack * (6 + 6 * wave(t, 12)) },
      eye: shut(hold(t, 0.16, 0.24, 0.56, 0.64) + hold(t, 0.72, 0.74, 0.76, 0.78)),
      ...sway(figure, t, 10, 2),
    }
  },
}

/** Sits down and scratches its chest with a hind foot. */
export const scratch: Move = {
  ms: 3200,
  at: (t, figure) => {
    const [sit, itch] = [hold(t, 0.04, 0.2, 0.78, 0.94), hold(t, 0.22, 0.28, 0.7, 0.76)]
    // The foot is up by 0.24 and begins to come down at 0.72, so nearly all of the scratching
    // (0.22 to 0.76) happens with it raised.
    const lift = hold(t, 0.12, 0.24, 0.72, 0.86)
    return {
      trunk: { turn: -21 * sit + 1.2 * itch * wave(t, 12), y: 17 * sit },
      head: { turn: 34 * sit + 4 * itch * wave(t, 12, 0.2) },
      jaw: { turn: 16 * itch },
      eye: shut(hold(t, 0.2, 0.26, 0.72, 0.78)),
      ...chain('tail', figure.tail, (place) => 16 * sit + 24 * itch * wave(t, 6, place * 0.3)),
      backNear: { x: 62 * lift + 7 * itch * wave(t, 12), y: -50 * lift - 8 * itch * wave(t, 12), turn: -55 * lift },
      backFar: { x: 8 * sit },
      frontNear: { x: -9 * sit },
      frontFar: { x: -7 * sit },
    }
  },
}

/** Throws back its head and trumpets three times. */
export const trumpet: Move = {
  ms: 3600,
  at: (t, figure) => {
    // Five waves run over the whole move, and the window from 0.16 to 0.82 leaves room for three
    // calls. The root makes each call fuller, lifting 0.25 to 0.5. Negative values must be cut off
    // first, since the root of a negative number is NaN.
    const [ready, call] = [hold(t, 0.04, 0.16, 0.82, 0.96), hold(t, 0.16, 0.22, 0.76, 0.82) * Math.max(0, wave(t, 5, 0.05)) ** 0.5]
    return {
      trunk: { turn: -3 * ready - 2 * call },
      chest: { scaleY: 1 + 0.05 * ready - 0.04 * call },
      ...chain('neck', figure.neck, () => -8 * ready - 12 * call),
      head: { turn: -14 * ready - 8 * call + call * wave(t, 40) },
      jaw: { turn: 30 * call },
      eye: shut(hold(t, 0.14, 0.18, 0.78, 0.84)),
      ...chain('tail', figure.tail, (place) => 10 * ready + 22 * call * (0.5 + place)),
    }
  },
}

/** Rises on its hind legs, paws the air and tosses its mane. */
export const prance: Move = {
  ms: 3000,
  at: (t, figure) => {
    const up = hold(t, 0.14, 0.34, 0.6, 0.78)
    // The quarter shift between x and y makes the foot circle instead of sliding along a line. The
    // far foot runs half a wave later, so the two paw in turn.
    const paw = (late: number) => ({ x: 8 * up + 7 * up * wave(t, 5, late), y: -46 * up - 8 * up * wave(t, 5, late + 0.25), turn: 40 * up })
    return {
      trunk: {
        turn: 5 * hold(t, 0.02, 0.12, 0.14, 0.24) - 30 * up,
        y: 4 * hold(t, 0.02, 0.12, 0.14, 0.24) + 4 * hold(t, 0.7, 0.8, 0.82, 0.96),
      },
      ...chain('neck', figure.neck, () => 12 * up + 8 * up * wave(t, 2.5)),
      head: { turn: 10 * up + 8 * wave(t, 2.5) * up },
      jaw: { turn: 12 * up },
      eye: shut(hold(t, 0.36, 0.4, 0.56, 0.6)),
      ...sway(figure, t, 6 + 12 * up, 3),
      frontNear: paw(0),
      frontFar: paw(0.5),
    }
  },
}

/** Every blow: gather strength, strike at this moment, come back. */
const hit = 0.52
/**
 * The label and the ramps below share hit, so the marked moment and the visible blow move
 * together. It must stay between 0.49 and 0.6, because other times in these moves are fixed around
 * it.
 */
const labels = { attackEnd: hit }
/**
 * Gathering fades over the very span in which strike() rises, 0.4 to hit, so one pose passes into
 * the other without a pause.
 */
const gather = (t: number) => hold(t, 0.02, 0.3, 0.4, hit)
const strike = (t: number) => hold(t, 0.4, hit, 0.62, 0.92)

/** Rises and stamps with both forefeet. */
export const stamp: Move = {
  ms: 1700,
  labels,
  at: (t, figure) => {
    const [up, down] = [gather(t), strike(t)]
    // The lift depends on up alone, which is 0 at hit: both feet are on the ground exactly at the
    // blow.
    const paw = { x: 10 * up + 6 * down, y: -44 * up, turn: 24 * up }
    return {
      trunk: { turn: -22 * up + 4 * down, y: 4 * down },
      ...chain('neck', figure.neck, () => -6 * up + 52 * down),
      head: { turn: 16 * up - 26 * down },
      jaw: { turn: 8 * up + 24 * down },
      eye: shut(0.35 * (up + down)),
      ...chain('tail', figure.tail, () => -16 * up + 40 * down),
      frontNear: paw,
      frontFar: paw,
    }
  },
}

/** Backs off, scrapes the ground and charges; the head turns to one angle before the blow and to another in it. */
const lunge = (before: number, blow: number): Move => ({
  ms: 1500,
  labels,
  at: (t, figure) => {
    // Small animals bow less: at size 0.5 a bow of 20 becomes 20 * 0.65 = 13. From a size of about
    // 0.77 it is full. The blow itself is not reduced.
    const [back, forth, bow] = [gather(t), strike(t), before * Math.min(1, figure.size * 1.3)]
    const scrape = hold(t, 0.1, 0.16, 0.32, 0.38)
    const feet = apart(9 * back)
    // frontNear comes after the spread feet and replaces that entry, so it must add
    // feet.frontNear.x again or the foot would lose its stance while scraping.
    return {
      root: { x: -16 * back + 46 * forth, y: -9 * hold(t, 0.4, 0.46, 0.47, hit) },
      trunk: { turn: 8 * back - 7 * forth, x: -9 * back + 8 * forth, y: 4 * back },
      ...chain('neck', figure.neck, () => bow * 0.4 * back + blow * 0.4 * forth),
      head: { turn: bow * back + blow * forth },
      jaw: { turn: 14 * forth },
      eye: shut(0.4 * back),
      ...sway(figure, t, 8 * forth, 3),
      ...chain('tail', figure.tail, () => 22 * back - 18 * forth),
      ...feet,
      frontNear: { x: feet.frontNear.x + scrape * 10 * wave(t, 9), y: -6 * scrape },
    }
  },
})

/** Lowers its horns and tosses them up in the blow. */
export const charge = lunge(20, -16)

/** Throws back its head and thrusts its horn forward. */
export const thrust = lunge(-12, 38)

/** Turns round and swings its armed tail at the enemy. */
export const tailBlow: Move = {
  ms: 1700,
  labels,
  at: (t, figure) => {
    const [up, down] = [hold(t, 0.14, 0.32, 0.4, hit), hold(t, 0.4, hit, 0.6, 0.74)]
    // A scaleX of -1 mirrors the whole animal. Each flip passes through zero width near the top of
    // a hop, about 0.14 and 0.81, and the blow is over by 0.74, before the turn back starts at
    // 0.79.
    return {
      root: {
        scaleX: through(t, [0.12, 1], [0.165, -1], [0.79, -1], [0.835, 1]),
        y: -9 * (hold(t, 0.08, 0.14, 0.15, 0.21) + hold(t, 0.75, 0.81, 0.82, 0.88)),
        x: 26 * down,
      },
      trunk: { turn: 5 * up - 5 * down, y: 4 * hold(t, 0, 0.06, 0.08, 0.14) },
      head: { turn: -8 * up + 8 * down },
      jaw: { turn: 16 * down },
      eye: shut(0.4 * up),
      ...chain('tail', figure.tail, () => 80 * up - 20 * down),
      ...apart(7 * up),
    }
  },
}

/** Swings its whole neck like a hammer. */
export const hammer: Move = {
  ms: 1800,
  labels,
  at: (t, figure) => {
    const [back, down] = [gather(t), strike(t)]
    // The head turns against the neck, -36 against 84 in the blow, so it does not tip over as far
    // as the neck swings.
    return {
      trunk: { turn: -5 * back + 9 * down, x: -4 * back + 5 * down },
      ...chain('neck', figure.neck, () => -34 * back + 84 * down),
      head: { turn: 10 * back - 36 * down },
      jaw: { turn: 20 * down },
      eye: shut(0.4 * (back + down)),
      ...chain('tail', figure.tail, () => -12 * back + 34 * down),
    }
  },
}

/** Ducks, leaps and snaps with its beak. */
export const snap: Move = {
  ms: 1300,
  labels,
  at: (t, figure) => {
    const [duck, leap] = [gather(t), strike(t)]
    const air = hold(t, 0.4, 0.47, 0.48, 0.56)
    // The jaw opens during the leap and is shut exactly at hit, so the snap falls on the blow.
    return {
      root: { x: -10 * duck + 42 * leap, y: -20 * air },
      trunk: { y: 9 * duck, turn: 5 * duck - 8 * air },
      ...apart(10 * duck),
      head: { turn: 8 * duck - 10 * air + 8 * leap },
      jaw: { turn: 34 * hold(t, 0.34, 0.44, 0.49, hit) },
      eye: blink(t, hit, 0.06),
      ...chain('tail', figure.tail, () => 16 * duck - 26 * air),
    }
  },
}

/** Draws breath and blasts a call that pushes it back. */
export const blast: Move = {
  ms: 1600,
  labels,
  at: (t, figure) => {
    // The call peaks at hit like a strike but holds until 0.74 instead of 0.62, leaving time for
    // the head to tremble.
    const [breath, call] = [gather(t), hold(t, 0.42, hit, 0.74, 0.92)]
    return {
      trunk: { x: -7 * breath + 11 * call, turn: -8 * breath + 4 * call },
      chest: { scaleY: 1 + 0.09 * breath - 0.03 * call },
      ...chain('neck', figure.neck, () => -30 * breath + 30 * call),
      head: { turn: -8 * breath - 34 * call + 2 * call * wave(t, 16) },
      jaw: { turn: 38 * call },
      eye: shut(0.9 * breath + 0.3 * call),
      ...chain('tail', figure.tail, () => -10 * breath + 34 * call),
    }
  },
}
