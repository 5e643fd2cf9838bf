import { type Notification, SimpleCommand } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import { Plat } from '../platform/Plat'

/** Something worth telling the game server: an offer taken, or a purchase that failed. */
export interface GameEvent {
  name: string
  id?: string | number
  /** Tells apart the ways that lead to one video; the server doesn't hear of it. */
  param?: string
  data?: { errCode?: unknown; errMsg?: unknown }
  /** ms that a failed operation took. */
  costtime?: number
}

/** The fields that have a value, each behind its label. */
const labelled = (fields: Record<string, unknown>) =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([label, value]) => `& ${label}:${value}`)
    .join('')

/** The server reads it in exactly this form: without details the id is left out, without a time it says "undefined". */
export function eventText({ id, data, costtime }: GameEvent, device: object = {}): string {
  const head = id === undefined || id === null ? '' : `id:${id}`
  const cause = data ? head + labelled({ code: data.errCode, msg: data.errMsg }) : 'msg_null'
  return `${cause}${labelled({ ...device })}& time:${costtime}`
}

export class EventLogCmd extends SimpleCommand {
  execute({ body }: Notification<GameEvent>): void {
    const { brand, model, version, system } = Plat.instance.getSysInfo() ?? {}
    const param = eventText(body, { brand, model, version, system })
    this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).eventLog(body.name, param, body.id)
  }
}
