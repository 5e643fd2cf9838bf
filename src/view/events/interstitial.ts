import { Plat } from '../../platform/Plat'

/** The host's advert after an offer that was turned down. Nothing depends on whether it shows one. */
export function showInterstitial(): void {
  Plat.instance.showInterstitialAD().catch(() => {})
}
