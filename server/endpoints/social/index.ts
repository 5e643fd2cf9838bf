/*
 * Joins the social endpoints into one table by path. If two shared a path, the later would
 * silently win.
 */
import type { Endpoints } from '../../net/endpoint'
import { chat } from './chat'
import { friends } from './friends'
import { lost } from './lost'
import { share } from './share'
import { visits } from './visits'

export const social = { ...friends, ...visits, ...chat, ...lost, ...share } satisfies Endpoints
