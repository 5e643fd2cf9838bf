import { Script } from '../../engine'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { BoneAni } from './BoneAni'

/** Lets a dinosaur stand idle in its owner, until another takes its place or the owner leaves the stage. */
export class ShopDinoScript extends Script {
  private figure?: BoneAni

  setDionVO(isBaby: boolean, _cfgId: number, aniUrl: string, x: number, y: number, [scaleX, scaleY]: readonly number[]): BoneAni {
    this.figure?.destroy()
    this.figure = this.owner.add(new BoneAni(dinoSkeletonUrl(aniUrl, isBaby), false, scaleX, scaleY, x, y))
    return this.figure
  }

  override onDisable(): void {
    this.figure?.destroy()
    this.figure = undefined
  }
}
