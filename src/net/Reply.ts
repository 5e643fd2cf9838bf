/** What the server answers: a result code and the endpoint's own fields. */
export interface Reply {
  /** 0 when it is done. */
  ret?: number
  readonly [field: string]: unknown
}

export const isDone = (reply?: Reply) => reply?.ret === 0
