import { Facade } from '../../src/core/facade'
import { MediatorName } from '../../src/core/MediatorName'
import { SceneManager, SceneName } from '../../src/core/SceneManager'
import { Main } from '../../src/core/startup/Main'
import { clock, loader, stage } from '../../src/engine'
import { PlayerManager } from '../../src/model/PlayerManager'
import { skipDailyWindows } from '../../src/testing/dailyWindows'
import '../../host/main'

/** The game, with a clock that is stepped by hand. */

/** Plays on in steps of a tenth of a second; files come in between. */
export async function play(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 100) {
    clock.play(100)
    await Promise.all(loader.underWay)
    await new Promise((next) => setTimeout(next))
    stage.draw()
  }
}

const isHome = () => Facade.instance?.retrieveMediator(MediatorName.HomeSceneMediator)

export async function arrive(): Promise<void> {
  while (!isHome()) await play(100)
  await play(2000)
}

export async function start(): Promise<void> {
  skipDailyWindows()
  await stage.open()
  new Main()
  await arrive()
}

/** Goes to somebody's park; without an id, home. */
export async function visit(id?: number): Promise<void> {
  PlayerManager.instance.visitId = id
  SceneManager.instance.open(SceneName.VisitLoadingScene)
  while (isHome()) await play(100)
  await arrive()
}
