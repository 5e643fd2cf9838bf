/** Everything is placed on a stage of this width; its height follows the screen. */
export const stageWidth = 1334
/** Every window fits the lowest stage, so a flatter screen gets margins at its sides; the highest one fills 4:3. */
export const stageHeights = { lowest: 620, highest: 1001 }

/** The height of the stage on a screen. A phone that is still held upright will be turned. */
export function stageHeightOn(width: number, height: number): number {
  const wished = Math.round((stageWidth * Math.min(width, height)) / Math.max(width, height, 1))
  return Math.min(stageHeights.highest, Math.max(stageHeights.lowest, wished))
}
