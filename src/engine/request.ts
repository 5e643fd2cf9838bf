/** The server has answered, but with a status that isn't 2xx. */
export class HttpError extends Error {}
/** With these a gateway before the server says that the server isn't there. */
const unreached = [502, 503, 504]

/** The reply, or nothing where the text is empty. Rejects without an answer in time, on a status that isn't 2xx, and on text that isn't JSON. */
async function ask(address: string, timeout: number, how: RequestInit): Promise<unknown> {
  const reply = await fetch(address, { ...how, credentials: 'include', signal: AbortSignal.timeout(timeout) })
  if (!reply.ok) throw new (unreached.includes(reply.status) ? Error : HttpError)(`${address}: ${reply.status}`)
  const text = await reply.text()
  return text ? JSON.parse(text) : undefined
}

/** Sends a text; the time-out is in ms and holds until the whole reply is there. */
export const post = (address: string, body = '', timeout = 10_000): Promise<unknown> => ask(address, timeout, { method: 'POST', body })

export function get(address: string, fields: Record<string, string | number> = {}, timeout = 10_000): Promise<unknown> {
  const query = new URLSearchParams(Object.entries(fields).map(([name, value]) => [name, String(value)]))
  return ask(`${address}?${query}`, timeout, {})
}
