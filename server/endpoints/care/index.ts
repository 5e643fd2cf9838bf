import type { Endpoints } from '../../net/endpoint'
import { breeding } from './breeding'

/** Raising, pairing, feeding and training dinosaurs. */
export const care: Endpoints = {
  ...breeding,
}
