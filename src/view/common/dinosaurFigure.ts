import type { UiObject } from '../../kit'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { GameConfigManager } from '../../model/config'
import { BoneAni } from './BoneAni'

export interface FigureLook {
  baby?: boolean
  /** Looks the other way. */
  mirrored?: boolean
  /** Which of the model's sizes; that of the information window unless told. */
  size?: 'ds_info' | 'bs_info' | 'ds_colosseum'
  /** Times that size. */
  zoom?: number
}

/** Lets a dinosaur stand idle with its feet on a place of a window, instead of whoever stood there. It goes with the window. */
export function showDinosaur(place: UiObject, model: number, look: FigureLook = {}): BoneAni | undefined {
  const { baby = false, mirrored = false, size = baby ? 'bs_info' : 'ds_info', zoom = 1 } = look
  clearDinosaur(place)
  const dinosaur = GameConfigManager.instance.getDinosaurInfoById(model)
  const stand = GameConfigManager.instance.getDinosaurAniConfigById(model)
  if (!dinosaur || !stand) return undefined
  const [x, y] = stand[size]
  return place.node.add(new BoneAni(dinoSkeletonUrl(dinosaur.aniUrl, baby), false, (mirrored ? -x : x) * zoom, y * zoom))
}

export function clearDinosaur(place: UiObject): void {
  for (const figure of place.node.children.filter((child) => child instanceof BoneAni)) figure.destroy()
}
