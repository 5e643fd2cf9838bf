import { Global } from '../../core/Global'

/** The actions inside the skeleton files. */
export const AvatarAniName = {
  /** A dinosaur's answer to a tap. */
  FEEDBACK: 'xiuxian',
  WALK: 'walk',
  IDLE: 'idie',
  /** Towards the viewer, and away. */
  WALK_F: 'walk_F',
  WALK_B: 'walk_B',
  ATTACK: 'attack',
} as const

/** A dinosaur's figure that is to be shown. */
export interface DinoVO {
  isBaby: boolean
  /** Its model; scenery has none. */
  cfgId?: number
  /** Of the skeleton file. */
  url: string
  /** Within its owner; for scenery, its cell. */
  x: number
  y: number
  scale: readonly number[]
}

/** The skeleton file of a dinosaur, by the animation name of its model. */
export const dinoSkeletonUrl = (aniUrl: string, isBaby = false) => `${Global.DINOSAUR_BONE_ANI_URL}${aniUrl}${isBaby ? 'Baby' : ''}_ske.bin`
