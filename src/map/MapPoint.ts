/** A cell of the park: the one in which a position lies. */
export class MapPoint {
  readonly gridX: number
  readonly gridY: number

  constructor(x: number, y: number) {
    this.gridX = Math.floor(x)
    this.gridY = Math.floor(y)
  }
}
