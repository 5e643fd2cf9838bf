import { getStringLength, oneLine, subStringWithCertain } from '../../../core/names'
import type { List, UiObject } from '../../../kit'
import type { WinnerEntry } from '../../../model/rules'

export interface ActivityRedBagPlayerInfoVO {
  /** The server's id of the entry. */
  index: number
  name: string
  value: number
}

const Max_Info_Count = 1200
/** With more px than this below the view, the player is reading further up and is left alone. */
const nearEnd = 50

/** A row has room for five wide letters. */
const shortened = (name: string) => (getStringLength(name) > 10 ? `${subStringWithCertain(name, 4)}...` : name)

/** The running list of those who have won diamonds, the latest at the bottom. */
export class Winners<Row extends UiObject> {
  readonly entries: ActivityRedBagPlayerInfoVO[] = []

  /** `none` shows if the list comes empty. `draw` gets a name that fits a row. It is a stranger's text, for a field without markup. */
  constructor(
    private readonly list: List,
    private readonly none: UiObject,
    draw: (row: Row, name: string, value: number) => void,
  ) {
    list.isVirtual = true
    list.drawRow(null, (i: number, row: Row) => draw(row, shortened(oneLine(this.entries[i].name)), this.entries[i].value))
    list.count = 0
    none.visible = false
  }

  /** The server is asked for what came after it. */
  get lastId(): number {
    return this.entries.at(-1)?.index ?? 0
  }

  /** A late reply may repeat what an earlier one brought. */
  merge(arrived?: readonly WinnerEntry[]): void {
    const { entries, list, none } = this
    if (arrived && !entries.length) none.visible = !arrived.length
    if (!arrived?.length) return
    const isFollowing = list.isFollowing(nearEnd)
    for (const { id, nickname, num } of arrived)
      if (!entries.findLast(({ index }) => index === id)) entries.push({ index: id, name: nickname, value: num })
    entries.sort((a, b) => a.index - b.index).splice(0, entries.length - Max_Info_Count)
    list.count = entries.length
    if (isFollowing) list.toBottom(true)
  }
}
