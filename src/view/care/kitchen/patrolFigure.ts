import { AvatarAniName } from '../../../map/figures/skeletons'
import { BoneAni } from '../../common/BoneAni'

/** The patrol dinosaur, walking on the spot or standing. */
export const patrolFigure = (scale: number, x: number, y: number, action: string = AvatarAniName.WALK_F) =>
  new BoneAni('res/avatars/Avatar_97_ske.bin', false, scale, scale, x, y, action, true)
