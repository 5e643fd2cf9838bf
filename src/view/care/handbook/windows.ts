/*
 * Ties the two handbook windows, the card list and the page of one dinosaur, to their scripts,
 * mediators and the arguments their init takes.
 */
import { ViewType } from '../../../core/ViewType'
import { type WindowRows, windowRow } from '../../windows/factory'
import { DinosaurIllustratedHandbookWinMediator, DinosaurIllustratedHandbookWinScript } from './cards'
import { DinosaurIllustratedHandbookDetailWinMediator, DinosaurIllustratedHandbookDetailWinScript } from './page'

export const handbookWindows = {
  [ViewType.dinosaurIllustratedHandbookWin]: windowRow({
    script: DinosaurIllustratedHandbookWinScript,
    mediator: DinosaurIllustratedHandbookWinMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.dinosaurIllustratedHandbookDeitalWin]: windowRow({
    script: DinosaurIllustratedHandbookDetailWinScript,
    mediator: DinosaurIllustratedHandbookDetailWinMediator,
    // The page needs only the model; the argument that the list takes as secondLayer is ignored
    // here.
    init: (script, _, model: number) => script.init(model),
  }),
} satisfies WindowRows
