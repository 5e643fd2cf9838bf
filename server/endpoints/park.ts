import { tutorialFight } from '../../assets/tables/tables/arena'
import { lastArenaStep } from '../../src/model/rules'
import { gainHonour } from '../arena/standings'
import { type Endpoints, endpoint, must } from '../net/endpoint'
import { optional, text, unread, whole } from '../net/fields'
import { deliverOldOrders } from '../offers/orders'
import { dress } from '../park/looks'
import { works } from '../park/purse'
import { parkReply } from '../park/reply'
import { arenaTaskStates, taskStates } from '../park/tasks'
import { tellTribe } from '../union/techs'
import { welcome } from './spawns'

export const park = {
  /** The session's player, whomever the request names. */
  '/login/getUserInfo': endpoint({ userid: unread }, (call) => {
    const { player, now, desk } = call
    player.visiting = 0
    deliverOldOrders(call)
    welcome(player, now)
    return { ...parkReply(player, now), ...tellTribe(desk, player) }
  }),

  '/login/auth': endpoint({ nickname: text, image: text }, ({ player }, { nickname, image }) => {
    dress(player, nickname, image)
    player.authorised = true
  }),

  /** The tutorial of the park ends with the first 0, that of the arena with the second, also when it is skipped. */
  '/user/freshStep': endpoint({ freshStep: whole }, ({ player, desk }, { freshStep }) => {
    must(freshStep >= 0)
    if (freshStep === lastArenaStep) {
      // The game has shown the fight as won. On a bad line it says so after the end. Nothing resumes here, so the step isn't kept.
      if (!player.arena.wonFirst) gainHonour(desk, player, tutorialFight.addHonor)
      player.arenaTaught = player.arena.wonFirst = true
      return
    }
    if (freshStep === 0 && player.step === 0) player.arenaTaught = true
    player.step = freshStep
  }),

  '/user/getDailyTask': endpoint({}, ({ player }) => ({ dailyTaskInfo: taskStates(player), arenaDailyTaskInfo: arenaTaskStates(player) })),

  '/user/getUserUseInfo': endpoint({}, ({ player }) => ({
    keeperuseinfo: works(player).map(({ kind, id, keepers }) => ({ type: kind, id, num: keepers })),
  })),

  /** What the game reports of itself. Nothing here reads it. */
  '/eventlog': endpoint({ name: text, param: optional(text), id: unread }, () => {}),
} satisfies Endpoints
