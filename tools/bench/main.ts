import './gpu'
import { leakFigures } from './leaks'
import { parkFigures } from './park'
import { start } from './play'
import { windowFigures } from './windows'

performance.setResourceTimingBufferSize(1000)
Object.assign(window, { start, parkFigures, windowFigures, leakFigures })
