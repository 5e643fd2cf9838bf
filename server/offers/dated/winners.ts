/*
 * Enters a win into the caller's own list, under the name the player has just then.
 */
import type { WinnerEntry } from '../../../src/model/rules'
import { append, nextId } from '../../lists'
import type { Player } from '../../park/Player'

const kept = 50

export function addWinner(list: WinnerEntry[], { name }: Player, diamonds: number) {
  append(list, { id: nextId(list), nickname: name, num: diamonds }, kept)
}
