import type { Endpoints } from '../../net/endpoint'
import { breeding } from './breeding'
import { growth } from './growth'

/** Raising, pairing, feeding and training dinosaurs. */
export const care: Endpoints = {
  ...growth,
  ...breeding,
}
