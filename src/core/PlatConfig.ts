/** What the hosts allow. */
export const PlatConfig = {
  /** Rewarded videos are offered. */
  CanWatchAD: true,
  CanShare: true,
  CanService: false,
  CanPay: true,
  /** Banners of a mini-game host; several are separated by "|". */
  bannerAdUnitId: '',
}
