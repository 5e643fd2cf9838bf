import { oneLine } from '../../../core/names'
import { text } from '../../../core/text'
import { escapeMarkup } from '../../../kit'
import { FriendLogType as Log } from '../../../model/rules'
import type { SocialMessageVO } from '../../../model/vo'

const badNews = [Log.wasDeclined, Log.wasDeleted, Log.lostCoins, Log.wasCaught, Log.tribeDeclined]

const coloured = (words: string, colour: string) => `[color=${colour}]${escapeMarkup(words)}[/color]`

/** An entry of the log as markup: the name in white, the rest in red or green. A name can't bring markup of its own. */
export function logLine(entry: SocialMessageVO): string {
  const name = oneLine(entry.friendNickname)
  const line = text(`fri_${entry.logType}`, { vo: { ...entry, friendNickname: name } })
  const at = line.indexOf(name)
  if (at < 0) return coloured(line, '#FFFFFF')
  const colour = badNews.includes(entry.logType) ? '#E35038' : '#9AD940'
  const before = at > 0 ? coloured(line.slice(0, at), colour) : ''
  return before + coloured(name, '#FFFFFF') + coloured(line.slice(at + name.length), colour)
}
