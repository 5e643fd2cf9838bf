import type { Stop } from './Stop'

export const careTour: readonly Stop[] = []
