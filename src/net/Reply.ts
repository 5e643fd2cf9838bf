/** What the server answers: a result code and the endpoint's own fields. */
export interface Reply {
  /** 0 when it is done. */
  readonly ret?: number
  /** The session: a new one, or the one that the request named. */
  readonly sid?: string
  readonly userId?: number
  readonly [field: string]: unknown
}
