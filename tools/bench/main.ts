/*
 * Puts the measures on `window` by name, after `gpu` has patched WebGL.
 */
import './gpu'
import { fightFigures } from './fight'
import { leakFigures } from './leaks'
import { parkFigures } from './park'
import { villageFigures } from './village'

Object.assign(window, { parkFigures, fightFigures, leakFigures, villageFigures })
