import { creditInviter } from './events/invitations'
import { Malformed, readLoginBody, readSessionBody } from './net/body'
import { codes } from './net/endpoint'
import { readFields, text } from './net/fields'
import { dress } from './park/looks'
import type { Player } from './park/Player'
import { settleIn } from './park/readyMade'
import { byCode, guest, openSession } from './sessions'
import type { Settings } from './settings'
import type { Desk } from './store/Desk'

/** Requests that open a session instead of using one. */
export type Door = (desk: Desk, body: string, settings: Settings) => object

function enter(desk: Desk, code: string, settings: Settings): { player: Player; sid: string; isNew: boolean } {
  const { player, isNew } = byCode(desk, code)
  if (isNew) {
    dress(player, '', '')
    settleIn(player, settings.park, desk.now)
  }
  return { player, isNew, sid: openSession(player, desk.now + settings.session) }
}

/** The host's reply to its own login holds the player's secret code. Outside the host it is empty. */
function hostCode(reply: string): string {
  try {
    return String(JSON.parse(reply || '{}').sid)
  } catch {
    throw new Malformed("the host's login")
  }
}

/** The browser edition has a path of its own: no app is around it that could share a picture, or ask the player for his name. */
const login = (isInApp: boolean) => (desk: Desk, body: string, settings: Settings) => {
  const { nickname, image, paramJson, inviterId, inviteId } = readLoginBody(body)
  const { player, sid, isNew } = enter(desk, hostCode(paramJson), settings)
  if (!player.authorised) dress(player, nickname, image)
  if (!isInApp || player.id === guest.id) player.authorised = true
  player.canInvite = isInApp
  const inviter = isNew && /^\d{1,9}$/.test(inviterId) && desk.find(Number(inviterId))
  if (inviter && inviter.id !== player.id) creditInviter(inviter, desk.now, Number(inviteId))
  return {
    ret: codes.done,
    userId: player.id,
    sid,
    auth: player.authorised,
    image: player.picture,
    nickname: player.name,
    fresh: isNew,
  }
}

/** Gives a new session for an old one. */
function renew(desk: Desk, body: string, settings: Settings) {
  const { code } = readFields({ code: text }, readSessionBody(body).fields)
  const { player, sid } = enter(desk, code, settings)
  return { ret: codes.done, userId: player.id, sid }
}

export const doors: Record<string, Door> = {
  '/login/channel': login(true),
  '/login/testwx': login(false),
  '/login/changeCode': renew,
}
