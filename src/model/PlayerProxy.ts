import { Fighters } from './player/Fighters'

/**
 * The player and the park on screen, for everybody who changes them: these operations keep the bounds and tell clock and views.
 * Each class that it extends brings one part: fighters, slots, items, offers, values.
 */
export class PlayerProxy extends Fighters {}

declare module '../core/facade' {
  interface Proxies {
    PLAYER_PROXY: PlayerProxy
  }
}
