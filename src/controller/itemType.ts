import { isDinosaurModel } from '../model/rules'

/** How the server tells a dinosaur's shelter from any other item. */
export const itemType = (cfgId: number) => (isDinosaurModel(cfgId) ? 1 : 0)
