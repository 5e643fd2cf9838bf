import { Film, type Node, PlayEvent, type Point } from '../../../engine'

export interface EffectLook extends Point {
  /** -1 mirrors it. */
  facing?: number
  /** ms for each picture. */
  interval?: number
}

/** Plays a film of the arena once. It goes at its end, which comes also when its file doesn't, and never after its holder has gone. */
export function playEffect(holder: Node, name: string, { x, y, facing, interval }: EffectLook, done?: () => void): Film {
  const film = holder.add(new Film(`res/ani/${name}.ani`, x, y, facing, interval))
  return film.once(PlayEvent.stopped, null, () => {
    film.destroy()
    done?.()
  })
}
