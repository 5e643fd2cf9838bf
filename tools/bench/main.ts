import './gpu'
import { fightFigures } from './fight'
import { leakFigures } from './leaks'
import { parkFigures } from './park'
import { start } from './play'
import { villageFigures } from './village'

Object.assign(window, { start, parkFigures, fightFigures, leakFigures, villageFigures })
