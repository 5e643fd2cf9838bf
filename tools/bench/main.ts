import './gpu'
import { fightFigures } from './fight'
import { leakFigures } from './leaks'
import { parkFigures } from './park'
import { start } from './play'
import { windowFigures } from './windows'

Object.assign(window, { start, parkFigures, windowFigures, fightFigures, leakFigures })
