/** What the hosts allow. */
export const PlatConfig = {
  /** Rewarded videos are offered. */
  CanWatchAD: true,
  CanShare: true,
  /** The customer service hands out its reward. */
  CanService: import.meta.env.VITE_CAN_SERVICE === 'yes',
  CanPay: true,
  /** Banners of a mini-game host; several are separated by "|". */
  bannerAdUnitId: '',
}
