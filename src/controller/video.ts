import { Facade, notify } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { text } from '../core/text'
import { ViewType } from '../core/ViewType'
import { allAnswered, atMost } from '../core/waiting'
import { windows } from '../core/windows'
import { tellDropped } from '../engine'
import { Plat } from '../platform/Plat'
import { alertOverPark } from './alerts'

interface Video {
  /** The player hasn't asked for it. */
  force?: boolean
  /** Goes with the event, to tell apart the ways that lead to one video. */
  param?: string
  /** The host has answered, but doesn't say that it was watched. */
  skipped?(): void
  /** It was broken off, or there is none to be had. */
  failed?(): void
}

/** Tells the server of something that the player has done or seen. */
export const logEvent = (name: string, id: string | number = '0', param = '0') => notify(NoteName.EVENT_LOG, { name, id, param })

/** How much a further video has to wait for: it would bring nothing before the last one has ended, and its reward has come. */
let pending = 0

/** The videos that the host has been asked for and hasn't ended yet, however long it takes. */
const running = new Set<Promise<unknown>>()

/** Whoever leaves a window meanwhile gives up nothing in it: the video may be for that. */
export const isVideoRunning = () => running.size > 0

function hold(end: Promise<unknown>): void {
  pending++
  void end.finally(() => pending--)
}

/** Plays a rewarded video. Once it has been watched, the event is logged and the reward is asked for. A second tap meanwhile starts no other, nor does one while an earlier reward is owed. */
export function afterVideo(event: string, ask: () => void, { force, param, skipped, failed }: Video = {}): void {
  const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  if (pending || server.claimEarned()) {
    tellDropped('an earlier video or its reward is still awaited', event)
    return
  }
  const video = Plat.instance.openRewardAD(force)
  hold(atMost(video))
  running.add(video)
  const end = () => running.delete(video)
  video.then(end, end)
  video.then(
    (isWatched) => {
      if (!isWatched) return skipped?.()
      logEvent(event, '0', param)
      server.earn(ask)
      hold(allAnswered())
    },
    () => failed?.(),
  )
}

/** For videos that are started from the home screen. */
export function alertNoVideo(): void {
  if (windows.getTop()?.type !== ViewType.alertWin) alertOverPark(text('tip'), text('video_load_fail'))
}
