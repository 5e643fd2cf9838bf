import type { Endpoints } from '../../net/endpoint'
import { breeding } from './breeding'
import { growth } from './growth'
import { kitchen } from './kitchen'
import { training } from './trips'

/** Raising, pairing, feeding and training dinosaurs. */
export const care = {
  ...growth,
  ...breeding,
  ...kitchen,
  ...training,
} satisfies Endpoints
