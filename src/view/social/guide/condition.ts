/*
 * Compares a field of the player's data, looked up by its name, with the value that a step's start
 * condition gives.
 */
import type { GuideVO } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'

const operators: Record<string, (field: number, value: number) => boolean> = {
  '=': (field, value) => field === value,
  '!=': (field, value) => field !== value,
  '>': (field, value) => field > value,
  '<': (field, value) => field < value,
  '>=': (field, value) => field >= value,
  '<=': (field, value) => field <= value,
}

/** Whether a step may begin. With an unknown operator it never does. */
export function checkCondition([field, operator, value]: GuideVO['startCond']): boolean {
  // At level 2, ['level', '>', 1] holds and ['level', '<', 2] doesn't.
  return operators[operator]?.(Reflect.get(PlayerManager.instance, field), value as number) ?? false
}
