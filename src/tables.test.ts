import { expect, test, vi } from 'vitest'
import { commands } from 'vitest/browser'
import { NoteName } from './core/NoteName'
import { AppFacade } from './core/startup/AppFacade'
import { ViewType } from './core/ViewType'
import { NetCommand } from './net/NetCommand'
import { stops } from './testing/tours'
import { factsOf } from './view/windows/factory'
import { features } from './view/windows/kinds'

/** The tables of paths, commands and windows are joined by names alone. What the game posts and sends is read from its code. */

const files = Object.keys(import.meta.glob(['./**/*.ts', '!./**/*.test.ts', '!./{testing,ui}/**', '!./net/NetCommand.ts']))
const types = /^declare module .*?^}$/gms
const code = (await Promise.all(files.map((file) => commands.readFile(`src/${file}`)))).join('\n').replace(types, '')
const named = (pattern: RegExp) => [...new Set(Array.from(code.matchAll(pattern), ([, name]) => name))]

const rows = features.flatMap((feature) => Object.entries(feature))
const kinds = Object.values(ViewType).filter((kind) => typeof kind === 'number')

test('every path that the game posts to has an endpoint, and every endpoint is posted to', async () => {
  // In square brackets a path only says who hears of the reply.
  const posted = named(/(?<!\[)NetCommand\.(\w+)/g).map((name) => NetCommand[name as keyof typeof NetCommand])
  const paths = new Set([...posted, ...named(/'(\/friend\/\w+)'/g)])
  const answered = await commands.answeredPaths()
  expect([...paths].filter((path) => !answered.includes(path))).toEqual([])
  // The app's till posts to this one.
  expect(answered.filter((path) => !paths.has(path))).toEqual(['/payment/report'])
})

/** They only tell what has happened; some are watched by the tutorial. */
const news = [
  'BUILDING_UPGRADE_TIME_OVER',
  'BUTTON_CHANGED_HIDE_TV',
  'BUTTON_CHANGED_SHOW_TV',
  'EXPAND_LAND_UPGRADE_TIME_OVER',
  'GET_EDITING_BUILDING_INFO_OK',
  'GUIDE_CLICK_EMPTY_IN_VIEW',
  'PRE_PAY',
  'SAVE_GUIDE_STEP_OK',
  'SHARE_WX_OK',
  'UPDATE_DINOSAUR_BUILDING',
  'UPDATE_PLAYER_INFO_DONATE',
  'UPDATE_PLAYER_INFO_HONOR',
  'WINDOW_OPENED',
]

test('every command is registered, and every notification but news and failures has a command or a mediator', () => {
  const register = vi.spyOn(AppFacade.prototype, 'registerCommand')
  const facade = new AppFacade()
  for (const name of [NoteName.REGISTER_HOMESCENE_CMD, NoteName.REGISTER_UNION_CMD, NoteName.REGISTER_SOCIALWIN_CMD])
    facade.sendNotification(name, true)
  // Asked without a player, the matching window brings the commands of its tutorial too.
  for (const [, { mediator }] of rows) facade.registerCommands(mediator?.prototype.commands.call({}) ?? [])

  const registered = register.mock.calls.map(([, command]) => command.name)
  const written = named(/(?<!abstract )class (\w+Cmd) extends/g).filter((name) => !code.includes(`extends ${name} `))
  // The start-up runs this one as its step.
  expect(written.filter((name) => !registered.includes(name))).toEqual(['PrepModelCmd'])

  const answered = named(/\[NoteName\.(\w+)\]:/g)
  const isHeard = (name: string) => answered.includes(name) || facade.hasCommand(NoteName[name as keyof typeof NoteName])
  const unheard = named(/NoteName\.(\w+)/g).filter((name) => !isHeard(name) && !/FAIL|ERROR/.test(name))
  expect(unheard.filter((name) => !news.includes(name))).toEqual([])
})

test('every kind of window has its facts, one row and one stop on the tours, but the three that open nothing', () => {
  const opening = kinds.filter((kind) => ![ViewType.giftBoxWin2, ViewType.giftBoxWin3, ViewType.giftBoxWin4].includes(kind))
  const names = (all: ViewType[]) => all.map((kind) => ViewType[kind]).sort()
  expect(names(kinds.filter(factsOf))).toEqual(names(opening))
  expect(names(rows.map(([kind]) => Number(kind)))).toEqual(names(opening))
  expect(names(stops.map(({ kind }) => kind))).toEqual(names(opening))
})
