import { ConstructState } from '../items/ConstructState'
import { TileMediator } from './TileMediator'

/** A decoration is never under construction. */
export class TileDecMediator extends TileMediator {
  protected showState(): void {
    this.view.setConstructState(ConstructState.NORMAL)
  }
}
