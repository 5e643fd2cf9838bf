import { post } from '../engine'
import type { Reply } from './Reply'

/** Where every request leaves the client; tests put a server of their own here. */
export const XHR = {
  /** Resolves with the reply, or with nothing when it is empty; rejects when there is none that can be read. */
  loadJsonByPost: (url: string, body = '', timeout = 10_000) => post(url, body, timeout) as Promise<Reply | undefined>,
}
