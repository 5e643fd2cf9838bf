import { afterAll, onTestFinished, vi } from 'vitest'
import { commands } from 'vitest/browser'
import type { OwnParkReply } from '../controller/park/replies'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { AppFacade } from '../core/startup/AppFacade'
import { clock } from '../engine'
import { GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import { Link, morning } from './link'

/** The model and the clock without any screen, with the real tables and the started park of the real local server. */

export { morning }

export const link = new Link()
GameConfigManager.instance.parseConfig(await (await fetch('/res/configs/game_config.json')).json())
Global.PLAT_MODE = PlatMode.Web
afterAll(() => commands.closeServer())

/** Logs in with a new model, for one test. The park has been asked for, but `load` puts it into the model. */
export async function logIn() {
  await commands.openServer(['--park', 'started'])
  clock.now = morning
  const store = new PlayerManager()
  vi.spyOn(PlayerManager, 'instance', 'get').mockReturnValue(store)
  vi.spyOn(console, 'log').mockReturnValue()
  const facade = new AppFacade()
  facade.startup({})
  onTestFinished(() => facade.removeProxy(ProxyName.SCHEDULE_PROXY))

  const notes = new Map<string, unknown[]>()
  const heard = (name: string) => notes.get(name) ?? []
  facade.setNotifyCallback(null, (name, body) => (notes.get(name) ?? notes.set(name, []).get(name))?.push(body))
  const send = (name: string, body?: unknown) => facade.sendNotification(name, body)
  /** Sends a notification and gives the body of its success. */
  const ask = async <T>(name: string, body?: unknown) => {
    send(name, body)
    await link.settle()
    return heard(`${name}_OK`).at(-1) as T
  }
  await ask(NoteName.LOGIN)
  const reply = await ask<OwnParkReply>(NoteName.GET_USER_INFO)
  link.requests.length = 0

  return {
    store,
    player: facade.retrieveProxy(ProxyName.PLAYER_PROXY),
    schedule: facade.retrieveProxy(ProxyName.SCHEDULE_PROXY),
    reply,
    heard,
    send,
    ask,
    /** Loads the park at the device's time, with some of its fields changed. */
    load: (changes: Partial<OwnParkReply> = {}) => send(NoteName.UPDATE_USER_INFO, { ...reply, currentTime: clock.now, ...changes }),
    ticks: (count: number) => clock.step(60 * count),
  }
}

export type ParkTest = Awaited<ReturnType<typeof logIn>>
