import { pairs } from '../tables'
import type { Player } from './Player'

/** The slot of the breeding centre that holds a child of this dinosaur, whether or not the date still runs. */
export const dateOf = ({ breeding }: Player, parent: number) =>
  breeding.find(({ dinosaur }) => {
    const pair = pairs.get(dinosaur)
    return pair?.source1 === parent || pair?.source2 === parent
  })
