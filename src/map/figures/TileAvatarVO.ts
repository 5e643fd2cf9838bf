import { TileVO } from '../items/TileVO'

export enum AvatarType {
  Normal = 0,
  /** A stray dinosaur. */
  Help = 1,
  /** A visitor whom the lost-and-found centre may be looking for. */
  LostFound = 2,
  YearMonster = 3,
  DOG = 4,
}

/** Somebody who walks through the park; the cell is the one reached last. */
export class TileAvatarVO extends TileVO {
  avatarType = AvatarType.Normal
  /** The skeleton's file. */
  url = ''
}
