/** The text of a request as the game sends it: no header says how to read it. */

/** Thrown for what no client of the game would send. */
export class Malformed extends Error {}

export type RawFields = Record<string, unknown>

export interface SessionBody {
  /** Missing before the first login. */
  sid?: string
  fields: RawFields
}

const start = 'sid='

export function readSessionBody(body: string): SessionBody {
  if (!body.startsWith(start)) throw new Malformed('a body without session')
  const end = body.indexOf('&')
  const sid = body.slice(start.length, end < 0 ? undefined : end)
  const text = end < 0 ? '' : body.slice(end + 1)
  return { sid: sid === 'undefined' ? undefined : sid, fields: isJson(text) ? readJsonFields(text) : readFormFields(text) }
}

/** Form text never has these marks unescaped behind a name. Numbers and words read the same in both forms. */
const isJson = (text: string) => /(^|&)[^=&]*=["[{]/.test(text)

function readFormFields(text: string): RawFields {
  const pairs = text.split('&').filter((pair) => pair !== '')
  return Object.fromEntries(
    pairs.map((pair) => {
      const equals = pair.indexOf('=')
      if (equals < 0) throw new Malformed('a field without value')
      try {
        return [decodeURIComponent(pair.slice(0, equals)), decodeURIComponent(pair.slice(equals + 1))]
      } catch {
        throw new Malformed('a broken escape')
      }
    }),
  )
}

/** Values are JSON text as it stands, so a text may hold "&" and "=". */
function readJsonFields(text: string): RawFields {
  const fields: [string, unknown][] = []
  const field = /([^=&]*)=((?:"(?:[^"\\]|\\.)*"|[^"&])*)(?:&|$)/gy
  while (field.lastIndex < text.length) {
    const [, name, value] = field.exec(text) ?? []
    if (value === undefined) throw new Malformed('unreadable JSON fields')
    if (value === 'undefined') continue
    try {
      fields.push([name, JSON.parse(value)])
    } catch {
      throw new Malformed(`unreadable JSON in ${name}`)
    }
  }
  return Object.fromEntries(fields)
}

/** What a login sends, in its fixed order. `code` is always empty; the platform's name may follow it. */
const loginNames = ['nickname', 'image', 'scene', 'ver', 'channelId', 'time', 'paramJson', 'code', 'inviterId', 'inviteId'] as const
const hostReply = loginNames.indexOf('paramJson')

export type LoginBody = Record<(typeof loginNames)[number], string>

/**
 * Login values are not escaped: a name, an address or the host's JSON may hold "&" and "=". So the text is cut at the known
 * names, from both ends towards the host's JSON.
 */
export function readLoginBody(body: string): LoginBody {
  const text = `&${body}`
  const marks = loginNames.map((name) => `&${name}=`)
  const at = marks.map(() => -1)
  for (let i = 0; i <= hostReply; i++) at[i] = text.indexOf(marks[i], at[i - 1] ?? 0)
  for (let i = marks.length - 1; i > hostReply; i--) at[i] = text.lastIndexOf(marks[i], at[i + 1] ?? text.length)
  if (at.some((place, i) => place < (at[i - 1] ?? 0))) throw new Malformed('a login without its fields')
  return Object.fromEntries(loginNames.map((name, i) => [name, text.slice(at[i] + marks[i].length, at[i + 1])])) as LoginBody
}
