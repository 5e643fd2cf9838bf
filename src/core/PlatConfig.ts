import { Global } from './Global'
import { PlatMode } from './PlatMode'

/** What the edition's host allows. The game asks for nothing else. */
export const PlatConfig = {
  /** Rewarded videos are offered. */
  CanWatchAD: true,
  /** The maker's app hands on pictures with an invitation; the server knows the browser edition, which doesn't, by its login. */
  get CanShare(): boolean {
    return Global.PLAT_MODE === PlatMode.ANDROID_TOVIK
  },
  /** A plain browser page takes no payments, whatever the build sells. */
  get CanPay(): boolean {
    return Global.PLAT_MODE !== PlatMode.Web
  },
  /** The customer service hands out its reward. */
  CanService: import.meta.env.VITE_CAN_SERVICE === 'yes',
  /** Banners of a mini-game host; several are separated by "|". */
  bannerAdUnitId: '',
}
