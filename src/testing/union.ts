import { commands } from 'vitest/browser'
import { Facade } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { clock } from '../engine'
import type { Component, List } from '../kit'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { find, type Game } from './game'

/** The neighbours' tribes, by their ids. */
export const theirs = { open: 1, asking: 3, limited: 4 }

export const isInVillage = () => Boolean(Facade.instance.retrieveMediator(MediatorName.UnionSceneMediator))

/** Asks the server in the player's session, behind the game's back. */
export function askAside(path: string, fields: Record<string, string | number | boolean> = {}) {
  const body = Object.entries({ sid: OwnerInfoManager.instance.sessionId, ...fields }).map(([name, value]) => `${name}=${value}`)
  return commands.askServer(path, body.join('&'), clock.now) as Promise<Record<string, unknown>>
}

/** Makes him an authorised player without a tribe, who may join one at once. */
export async function beFree(game: Game): Promise<void> {
  OwnerInfoManager.instance.authorization = true
  await askAside('/guild/exit')
  await game.change({ authorised: true, union: { ...(await game.saved()).union, barredUntil: 0 } })
}

export async function reachVillage(game: Game): Promise<void> {
  await game.until(isInVillage)
  await game.play(500)
}

/** As a plain member of the neighbours' open tribe. */
export async function enterAsMember(game: Game): Promise<void> {
  await beFree(game)
  await askAside('/guild/joinReq', { id: theirs.open })
  await game.tap('union')
  await reachVillage(game)
}

/** In a tribe of his own, with a neighbour who has brought enough for the first research and the first box. */
export async function enterAsChief(game: Game): Promise<void> {
  await beFree(game)
  const { id } = await askAside('/guild/create', { name: '小脚印', intro: '一步一个脚印。', icon: 2 })
  await commands.joinTribe(clock.now, Number(id), follower, 2500)
  await game.tap('union')
  await reachVillage(game)
}
export const follower = 1001

/** Taps a building, after dragging the ground until it is in the middle of the screen. */
export async function tapBuilding(game: Game, name: string, wait = 2100): Promise<void> {
  const building = find(name)!
  const { x, y } = building.toStage(building.width / 2, building.height / 2)
  const from = { x: 667, y: 300 }
  if (Math.hypot(x - from.x, y - from.y) > 150) await game.drag(from, { x: 2 * from.x - x, y: 2 * from.y - y }, 100)
  await game.tap(building, wait)
}

export async function goHome(game: Game): Promise<void> {
  await game.tap('bottomPanel/backBtn')
  await game.arrive()
}

export const rowOf = <Row = Component>(list: string, index: number) => (find(list) as List).childAt(index) as Row
