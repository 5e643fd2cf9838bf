import { Facade } from '../core/facade'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { SoundManager, SoundName } from '../core/SoundManager'
import { clock } from '../engine'
import { GestureManager } from '../map/gestures/GestureManager'
import { PlayerManager } from '../model/PlayerManager'
import { EntryAward, returnScenes } from '../model/rules'
import { Plat } from '../platform/Plat'

const schedule = () => Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)

function leave(): void {
  Object.assign(schedule(), { enterBackground: true, stampOnShow: 0, stampOnHide: clock.now })
}

function comeBack({ scene = 0 }: { scene?: number }): void {
  const facade = Facade.instance
  if (PlayerManager.instance.sceneRewardInfo === EntryAward.notEntered && returnScenes.includes(scene))
    facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).enterAwardScene(1)
  // Fingers that were lifted meanwhile would stay down for ever.
  GestureManager.instance.reset()
  catchUp()
  // Whoever changes tabs in a browser hasn't been away from the game.
  if (Global.PLAT_MODE === PlatMode.Web) return
  restartMusic()
  facade.sendNotification(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)
}

/** While the game still loads there is none yet, and nobody knows whether the player wants any. */
function restartMusic(): void {
  const sound = SoundManager.instance
  if (!sound.backgroundMusicPlaying) return
  sound.stopBackgroundMusic()
  sound.playBackgroundMusic(SoundName.HOME_BG)
}

/** Countdowns count frames, and there were none meanwhile. */
function catchUp(): void {
  const countdowns = schedule()
  if (!countdowns.enterBackground) return
  countdowns.stampOnShow = clock.now
  countdowns.enterBackground = false
  countdowns.refreshImmediately()
}

/** Lets the host tell when the game goes to the background and when it is back. */
export function followForeground(): void {
  Plat.instance.onShow(comeBack)
  Plat.instance.onHide(leave)
}
