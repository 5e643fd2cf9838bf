/** A drawing with a film, which lies over it and shows what moves, at a moment from 0 to 1. Then it begins again. */
export interface Moving {
  (): string
  /** Without a moment, what the picture shows of it. */
  film: (moment?: number) => string
}

/**
 * What lies still, and what moves above it. A film hides the picture's own share only where it draws over that, so shadows and
 * whatever else one sees through lie still.
 */
export const moving = (still: string, film: Moving['film']): Moving => Object.assign(() => still + film(), { film })

/** How far something has grown that grows to 1 and shrinks again in the course of a film; `late` is a part of that. 0 in a picture. */
export const swell = (moment: number | undefined, late = 0) =>
  moment === undefined ? 0 : (1 - Math.cos((moment + late) * 2 * Math.PI)) / 2
