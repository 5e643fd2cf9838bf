import { filesWith } from '../../fault'

/** The files that declare a component, a picture or a piece, for whoever has to mend it. */
export const placeOf = (name: string): string => filesWith(new RegExp(`^ *['"]?${name}['"]?(:|,$)`, 'm'), 'assets/art/layouts')
