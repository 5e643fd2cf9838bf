import type { CommandRow } from '../../core/facade'
import { beastCommands } from './beast'
import { strayCommands } from './strays'

export const spawnCommands = [...strayCommands, ...beastCommands] satisfies CommandRow[]
