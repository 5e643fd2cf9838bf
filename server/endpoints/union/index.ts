/*
 * Merges the endpoint groups into one table; if two groups shared a path, the later would win.
 */
import type { Endpoints } from '../../net/endpoint'
import { altar } from './altar'
import { board } from './board'
import { contest } from './contest'
import { finding } from './finding'
import { gifts } from './gifts'
import { hall } from './hall'

export const union = { ...finding, ...hall, ...altar, ...board, ...contest, ...gifts } satisfies Endpoints
