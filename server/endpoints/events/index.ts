import type { Endpoints } from '../../net/endpoint'
import { gifts } from './gifts'
import { invitations } from './invitations'
import { piggyBank } from './piggyBank'
import { release } from './release'
import { signIn } from './signIn'
import { videos } from './videos'

/** The everyday activities. */
export const events = { ...signIn, ...videos, ...piggyBank, ...gifts, ...release, ...invitations } satisfies Endpoints
