/*
 * Builds and slides the list of keepers: one row for the free ones, then one for each use that can
 * be named. Opening rebuilds the rows from scratch and lets the list slide down; closing slides it
 * back and hides the panel at the end. Both act on the same container, so each stops a running
 * slide first. `init` must come before the rest, as it finds the panel.
 */
import { ViewEvent } from '../../../core/ViewEvent'
import { ease, Script, stopTweens, tween } from '../../../engine'
import { uiOf } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { UsedKeeperInfoType, type UsedKeeperInfoVO } from '../../../model/vo'
import { UI_HomeKeeperInfoItem, type UI_HomeKeeperInfoPanel } from '../../../ui'

/** Where the lower edge of the list rests, out of sight. */
const restY = 100
const rowHeight = 52
const msPerPixel = 0.4

const fixedNames: Partial<Record<UsedKeeperInfoType, string>> = {
  [UsedKeeperInfoType.available]: '空闲中',
  [UsedKeeperInfoType.expandLand]: '扩建中',
  [UsedKeeperInfoType.dating]: '约会中',
}

/** Nothing for a building or a dinosaur that the tables don't know. */
function nameOf({ type, cfgId = 0 }: UsedKeeperInfoVO): string | undefined {
  // A missing `cfgId` is looked up as 0.
  const tables = GameConfigManager.instance
  if (type === UsedKeeperInfoType.building) return tables.getBuildingInfoById(cfgId)?.name
  if (type === UsedKeeperInfoType.dinosaur) return tables.getDinosaurInfoById(cfgId)?.name
  return fixedNames[type] ?? ''
}

/** The list that drops down below the player's head: how many keepers are free, and what the others work on. */
export class HomeKeeperInfoScript extends Script {
  private panel!: UI_HomeKeeperInfoPanel
  private readonly rows: UI_HomeKeeperInfoItem[] = []

  init(): void {
    this.panel = uiOf(this.owner) as UI_HomeKeeperInfoPanel
    this.panel.visible = false
  }

  showView(uses: readonly UsedKeeperInfoVO[], freeKeepers: number): void {
    const list = this.panel.m_container
    this.clearRows()
    for (const use of [{ type: UsedKeeperInfoType.available, id: -1, usedNumber: freeKeepers }, ...uses]) this.addRow(use)
    list.y = restY
    // Three rows give 161, so the list slides to y 276 in about 64 ms.
    list.height = rowHeight * this.rows.length + 5
    this.panel.visible = true
    tween(list, { y: 115 + list.height }, msPerPixel * list.height, ease.sineInOut)
  }

  hideView(): void {
    const list = this.panel.m_container
    stopTweens(list)
    // The time follows the way still to go, so a list caught halfway closes at the same average
    // speed.
    tween(list, { y: restY }, msPerPixel * (list.y - restY), ease.sineInOut, () => {
      this.panel.visible = false
    })
  }

  clearMember(): void {
    this.clearRows()
    this.owner.raise(ViewEvent.DISPOSE)
  }

  private addRow(use: UsedKeeperInfoVO): void {
    const name = nameOf(use)
    // A skipped use leaves no gap, because places and height count only the rows added.
    if (name === undefined) return
    const row = UI_HomeKeeperInfoItem.createInstance()
    row.m_name.text = name
    row.m_numberLabel.text = `x ${use.usedNumber}`
    row.anchorX = row.anchorY = 0.5
    row.move(95, 30 + rowHeight * this.rows.length)
    this.rows.push(this.panel.m_container.add(row))
  }

  private clearRows(): void {
    // A closing slide that went on would move the reopened list away and hide the panel.
    stopTweens(this.panel.m_container)
    // `splice` empties the array as it hands out the rows, so none is disposed of twice.
    for (const row of this.rows.splice(0)) row.dispose()
  }
}
