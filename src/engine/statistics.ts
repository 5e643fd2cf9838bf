import type { WebGLRenderer } from 'pixi.js'
import Stats from 'stats.js'
import { clock } from './clock'
import { stage } from './stage'

/** Shows refreshes a second, their script time, the memory and the draw calls. Taps go through to the game. */
export function showStatistics(): void {
  const stats = new Stats()
  const calls = stats.addPanel(new Stats.Panel('CALLS', '#ff8', '#221'))
  // All at once, in two columns between the home screen's chat and its menu.
  stats.dom.style.cssText += 'top:auto;bottom:0;left:58%;display:grid;grid-template-columns:auto auto;pointer-events:none'
  for (const { style } of stats.dom.children as HTMLCollectionOf<HTMLElement>) style.display = 'block'
  document.body.append(stats.dom)

  let count = 0
  const { geometry } = stage.renderer as WebGLRenderer
  const { draw } = geometry
  geometry.draw = (...what) => {
    count++
    return draw.apply(geometry, what)
  }
  clock.meter = {
    begin: stats.begin,
    end() {
      stats.end()
      calls.update(count, 60)
      count = 0
    },
  }
}
