import { PlatConfig } from '../core/PlatConfig'
import type { Point } from '../engine'

/** For services that an edition lacks: whoever waits for one doesn't go on. A new one each time, so that the waiting can be forgotten. */
export const never = () => new Promise<never>(() => {})

/** What only mini-game hosts serve. The game's screens ask for none of it, and no edition that runs has such a host. */
export class MiniGameHost {
  isSupportBanner = false

  rotate(): void {}
  changeCode(): void {}
  showUserInfoButton(): void {}
  destroyUserInfoButton(): void {}
  checkSession(): Promise<void> {
    return never()
  }

  isSupportAD(): boolean {
    return true
  }
  initAD(): void {
    this.isSupportBanner = PlatConfig.bannerAdUnitId.split('|').some((id) => id.length > 5)
  }
  showRewardedAD(): Promise<void> {
    return never()
  }
  showExpressAD(): void {}
  hideExpressAD(): void {}

  setShareMenu(): void {}
  share(_title: string, _data: string): Promise<void> {
    return never()
  }
  shareWithImage(_title: string, _data: string, _imageUrl: string): Promise<void> {
    return never()
  }

  loadCloudData(_key: string): Promise<string> {
    return never()
  }
  saveCloudData(_key: string, _data: string): Promise<void> {
    return never()
  }
  clearCloudData(): void {}

  vibrateShort(): void {}
  vibrateLong(): void {}
  playSound(_url: string, _volume = 1, _loop = false): void {}
  stopSound(): void {}

  getMenuRect(): void {}
  getPlatgetPlatMenu3DotPos(): Point {
    return { x: 0, y: 0 }
  }
  toStagePoint({ x, y }: Point): Point {
    return { x: x * devicePixelRatio, y: y * devicePixelRatio }
  }

  /** 1 when the first of two dotted versions is newer, −1 when it is older; missing parts count 0. */
  compareVersion(a: string, b: string): number {
    const [one, other] = [a, b].map((version) => version.split('.').map(Number))
    for (let i = 0; i < Math.max(one.length, other.length); i++) {
      const difference = (one[i] ?? 0) - (other[i] ?? 0)
      if (difference) return Math.sign(difference)
    }
    return 0
  }
}
