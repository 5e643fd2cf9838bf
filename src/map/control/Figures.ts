import { clock } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import type { FigureAward } from '../../model/vo'
import type { TileAvatarScript } from '../figures/TileAvatarScript'
import { AvatarType } from '../figures/TileAvatarVO'
import { TileEvent } from '../items/TileEvent'
import { GridTable, MapGridManager } from '../MapGridManager'
import { MapItemFactory } from '../MapItemFactory'
import { MapPoint } from '../MapPoint'

const models = { visitors: [1, 2, 3, 4, 5, 6], dog: 97, monster: 98, stray: 99 }
/** The year monster stands near this cell. */
const lair = new MapPoint(50, 50)
/** Frames for which a figure is still there after its removal. */
const farewell = 120

/** Visitors, strays, patrol dogs and the year monster. They take no cells. */
export class Figures {
  /** None while the park is being loaded or edited: who comes meanwhile is in the model, and appears with the others. */
  private walkers?: Set<TileAvatarScript>
  private yearMonster?: TileAvatarScript

  loadAvatars(): void {
    const { rescuebabyNumber, nianAvailable } = PlayerManager.instance
    this.walkers = new Set()
    for (const model of models.visitors) this.addWalker(model, AvatarType.LostFound)
    for (let i = 0; i < rescuebabyNumber; i++) this.addHelpDino()
    if (nianAvailable) this.addYearMonster()
    for (const { id } of ScheduleProxy.instance.getAllDinosaurPoliceInfo()) this.addDog(id)
  }

  /** All go at once, but for the year monster. */
  leave(): void {
    for (const walker of this.walkers ?? []) walker.dispose()
    this.walkers = undefined
  }

  addHelpDino(): void {
    this.addWalker(models.stray, AvatarType.Help)
  }

  /** An edit since the tap has put other figures in their places. */
  removeHelpDino({ id, coin, diamind, exp }: FigureAward): void {
    const stray = this.take(AvatarType.Help, id) ?? this.take(AvatarType.Help)
    stray?.flyCoinAndExp(coin, diamind, exp)
    stray?.hide()
  }

  addDog(patrolId: number): void {
    if (!this.find(AvatarType.DOG, patrolId)) this.addWalker(models.dog, AvatarType.DOG, patrolId)
  }

  removeDog(patrolId: number): void {
    this.take(AvatarType.DOG, patrolId)
  }

  addYearMonster(): void {
    const grid = MapGridManager.instance
    const spot = grid.map && !this.yearMonster && grid.findNearstFreeBuildingGrids(lair, 2)
    if (spot) this.yearMonster = MapItemFactory.instance.createAvatar(spot, models.monster, AvatarType.YearMonster)
  }

  removeYearMonster({ coin, exp }: Pick<FigureAward, 'coin' | 'exp'>): void {
    if (!this.yearMonster) return
    this.yearMonster.flyCoinAndExp(coin, 0, exp)
    dismiss(this.yearMonster)
    this.yearMonster = undefined
  }

  private addWalker(model: number, kind: AvatarType, id?: number): void {
    const cell = this.walkers && MapGridManager.instance.getRandomFreeGrid(GridTable.walk)
    if (!cell) return
    const walker = MapItemFactory.instance.createAvatar(cell, model, kind, id)
    walker.owner.once(TileEvent.LOADED, walker, walker.randomWalk)
    this.walkers?.add(walker)
  }

  /** Without an id any of the kind will do. */
  private find(kind: AvatarType, id?: number): TileAvatarScript | undefined {
    return [...(this.walkers ?? [])].find(({ vo }) => vo.avatarType === kind && (id === undefined || vo.realId === id))
  }

  private take(kind: AvatarType, id?: number): TileAvatarScript | undefined {
    const walker = this.find(kind, id)
    if (walker && this.walkers?.delete(walker)) dismiss(walker)
    return walker
  }
}

/** Keyed by the node, the call goes with the map. */
function dismiss({ owner }: TileAvatarScript): void {
  clock.frameOnce(farewell, owner, owner.destroy)
}
