import { getStringLength, subStringWithCertain } from '../../core/names'

/** A long name is cut to so many wide letters. */
export const formatNameString = (name: string, keep: number) =>
  getStringLength(name) >= 16 ? `${subStringWithCertain(name, keep)}...` : name
