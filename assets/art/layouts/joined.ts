import { Fault } from '../../fault'
import { placeOf } from './placeOf'

/** All declarations in one record. Two equal names are an error and not a loss. */
export function joined<T>(...records: Record<string, T>[]): Record<string, T> {
  const all: Record<string, T> = {}
  for (const record of records)
    for (const [name, declaration] of Object.entries(record)) {
      if (name in all) throw new Fault(`${placeOf(name)}: ${name} is declared twice`)
      all[name] = declaration
    }
  return all
}
