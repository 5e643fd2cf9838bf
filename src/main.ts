import { Global } from './core/Global'
import { Main } from './core/startup/Main'
import { clock, stage } from './engine'

clock.shift = Global.CLOCK_SHIFT
clock.now = Date.now() + clock.shift
stage.run()
new Main()

// Whoever goes back to a page can have played on another one since.
addEventListener('pageshow', ({ persisted }) => persisted && location.reload())
