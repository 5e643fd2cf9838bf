import type { Button } from '../../../kit'

/** One button of a row, with the number that tells its kind and its place. */
export class ButtonVO<Index extends number = number> {
  constructor(
    readonly index: Index,
    readonly button: Button,
  ) {}
}
