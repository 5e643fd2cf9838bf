/*
 * Fills one row of the fight log. The kind of fight and its status together pick a look and a text
 * number from a table, and the story, the gain in honour, the date and the buttons are then set
 * from these and the record.
 */
import { text } from '../../../core/text'
import { two } from '../../../core/times'
import { escapeMarkup } from '../../../kit'
import { FightRecordType, WinStatus } from '../../../model/rules'
import type { DinosaurInColosseumFightRecordVO } from '../../../model/vo'
import type { UI_DinosaurFightRecordCell } from '../../../ui'

const looks = { win: 0, loss: 1, draw: 2 }

/** How a fight ended for the player, and the number of its text. */
const endings = {
  [FightRecordType.attacked]: { [WinStatus.won]: [looks.win, 1], [WinStatus.lost]: [looks.loss, 2], [WinStatus.draw]: [looks.draw, 5] },
  [FightRecordType.wasAttacked]: { [WinStatus.won]: [looks.loss, 3], [WinStatus.lost]: [looks.win, 4], [WinStatus.draw]: [looks.draw, 6] },
}

/** A line of the fight log. */
export function drawRecordCell(row: UI_DinosaurFightRecordCell, record: DinosaurInColosseumFightRecordVO): void {
  const { type, status, playerName, addedHonor, canRevenge, timeStamp } = record
  // The status is told from the attacker's side: if the player was attacked and the status is won,
  // the row gets the look of a loss and text 3.
  const [look, number] = endings[type][status]
  // The name is escaped because the field also takes markup, as the honour icon below shows.
  const story = text(`colosseum_matching_record_des_${number}`, { vo: { name: escapeMarkup(playerName) } })
  const hasGained = type === FightRecordType.attacked && status === WinStatus.won
  row.m_statusCtl.selectedIndex = look
  row.m_context.text = hasGained ? `${story}[img]res/icons/icon_honor.png[/img] ${addedHonor}` : story
  row.m_date.text = getDateTime(new Date(timeStamp))
  row.m_playBackBtn.title = text('colosseum_matching_record_playback')
  row.m_revengeBtn.title = text('colosseum_matching_record_revenge')
  row.m_revengeBtn.enabled = canRevenge
}

/**
 * getMonth counts from 0, so March comes as 2 and is shown as 3.
 */
const getDateTime = (date: Date) =>
  `${two(date.getMonth() + 1)}月${two(date.getDate())}日 ${two(date.getHours())}:${two(date.getMinutes())}`
