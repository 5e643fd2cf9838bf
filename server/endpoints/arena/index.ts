import type { Endpoints } from '../../net/endpoint'
import { fights } from './fights'

export const arena: Endpoints = { ...fights }
