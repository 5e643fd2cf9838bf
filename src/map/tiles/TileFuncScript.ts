import { TileBuildingScript } from '../items/TileBuildingScript'

/** The view of a building that is neither a shelter nor a decoration. What sets it apart is its mediator's. */
export class TileFuncScript extends TileBuildingScript {}
