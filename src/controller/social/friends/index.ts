/*
 * Joins the rows for friendships, visits and guests into one list of command rows.
 */
import type { CommandRow } from '../../../core/facade'
import { friendshipCommands } from './friendships'
import { guestCommands } from './guest'
import { visitCommands } from './visits'

export const friendCommands = [...friendshipCommands, ...visitCommands, ...guestCommands] satisfies CommandRow[]
