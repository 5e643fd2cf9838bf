import { ViewEvent } from '../../core/ViewEvent'
import { clock, EngineEvent, Picture, rect } from '../../engine'
import { TileScript } from './TileScript'

/** Milliseconds; a longer press selects nothing. */
const longestPress = 200
/** So much of the picture's right side takes no touches. */
const deafSide = 200

/** A plain picture on the map: border forest, the main building. */
export class TileSpriteScript extends TileScript {
  enableTouch = false
  isForest = false
  private pressed = 0

  protected init(): void {
    const { owner, vo } = this
    const picture = owner.add(new Picture()).move(vo.imgX, vo.imgY)
    owner.scaleX = vo.direction
    owner.depth = vo.gridX + vo.gridY - (this.isForest ? 8 : 0)
    owner.touchable = this.enableTouch
    picture.load(vo.baseUrl, () => {
      const { width, height } = picture
      owner.extent = rect(vo.direction < 0 ? -vo.imgX - width : vo.imgX, vo.imgY, width, height)
      if (this.enableTouch) picture.hitArea = rect(0, 0, width - deafSide, height)
    })
    picture.on(EngineEvent.down, this, this.press).on(EngineEvent.tap, this, this.release)
  }

  private press(): void {
    this.pressed = clock.now
  }

  private release(): void {
    if (clock.now - this.pressed < longestPress) this.owner.raise(ViewEvent.SELECT)
  }
}
