import type { WinnerEntry } from '../../../src/model/rules'
import type { Player } from '../../park/Player'

const kept = 50

/** Notes who has won. The last entry always stays, so ids go on rising. */
export function addWinner(list: WinnerEntry[], { name }: Player, diamonds: number) {
  list.push({ id: (list.at(-1)?.id ?? 0) + 1, nickname: name, num: diamonds })
  list.splice(0, list.length - kept)
}

export const winnersAfter = (list: readonly WinnerEntry[], seen: number) => list.filter(({ id }) => id > seen)
