import type { Point } from '../../../svg'
import type { Colour } from '../../../ui/skin'
import type { Child, Layout } from '../../model'
import { filling, from } from '../../parts'

/** What the windows of the arena share. */

/** A bar that fills from the left; without a ground it lies over another one. */
export const bar = (colour: Colour, ground = true, more: Child[] = [], size: Point = [140, 22]): Layout => ({
  size,
  children: [
    ...(ground ? [filling('n0', { skin: 'progress' })] : []),
    from('bar', { skin: 'filling', colour }, [3, 3], [-6, -6], { stretch: [1, 1] }),
    ...more,
  ],
  ...(more.some(({ name }) => name === 'title') && { counts: true }),
})
