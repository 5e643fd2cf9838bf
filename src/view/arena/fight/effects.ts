import { Film, type Node, PlayEvent, type Point, stage } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { basicAttack } from '../../../model/rules'
import type { DinosaurInColosseumFightReportInfoVO } from '../../../model/vo'

export interface EffectLook extends Point {
  /** -1 mirrors it. */
  facing?: number
  /** ms for each picture. */
  interval?: number
}

export const filmOf = (skillId: number) =>
  (skillId !== basicAttack && GameConfigManager.instance.getDinosaurSkillById(skillId)?.aniUrl) || 'gongji'

/** Gets the films of a fight's attacks ready: each would hold up the frame of its first hit. */
export function prepareFilms(rounds: readonly DinosaurInColosseumFightReportInfoVO[]): void {
  const films = new Set(rounds.flatMap(({ attackInfo }) => attackInfo.map(({ skillId }) => filmOf(skillId))))
  stage.prepare([...films].map((name) => `res/ani/${name}.png`))
}

/** Plays a film of the arena once. It goes at its end, which comes also when its file doesn't, and never after its holder has gone. */
export function playEffect(holder: Node, name: string, { x, y, facing, interval }: EffectLook, done?: () => void): Film {
  const film = holder.add(new Film(`res/ani/${name}.ani`, x, y, facing, interval))
  return film.once(PlayEvent.stopped, null, () => {
    film.destroy()
    done?.()
  })
}
