import { getStringLength, oneLine, subStringWithCertain } from '../../../core/names'
import { two } from '../../../core/times'
import { clock } from '../../../engine'
import { escapeMarkup } from '../../../kit'
import { ChatChannel } from '../../../model/rules'
import type { ChatMessageVO } from '../../../model/vo'
import type { UI_HomeChatItem } from '../../../ui/home'
import { decodeChatMessage, dinosaurOf } from './shares'

const colours = { [ChatChannel.world]: '#FFF600', [ChatChannel.tribe]: '#FF9600' }
const linkColour = '#2AFF00'
/** A line of a message: so high, and so many narrow letters long. */
const line = { height: 36, letters: 36 }
const gap = 2

export function formatNameString(whole: string): string {
  const name = oneLine(whole)
  return getStringLength(name) >= 16 ? `${subStringWithCertain(name, 6)}...` : name
}

/** The time of today's messages, the day of all others. */
export function formatTimeStamp(stamp: number): string {
  const then = new Date(stamp)
  if (then.toDateString() !== new Date(clock.now).toDateString()) return `${then.getMonth() + 1}月${then.getDate()}日`
  return `${two(then.getHours())}:${two(then.getMinutes())}`
}

/** A message piece by piece, each with its length in narrow letters. Links to dinosaurs are the only markup that it can bring. */
const markUp = (message: string, colour: string) =>
  decodeChatMessage(oneLine(message)).map((piece) => {
    const dinosaur = dinosaurOf(piece)
    if (!dinosaur) return { markup: `[color=${colour}]${escapeMarkup(piece.context)}[/color]`, length: getStringLength(piece.context) }
    const { id, name } = dinosaur
    return { markup: `[color=${linkColour}][url=${id}]${escapeMarkup(` [${name}]`)}[/url][/color]`, length: getStringLength(name) + 2 }
  })

/** The writer in one line, and the message below; the row is as high as both. */
export function drawMessage(row: UI_HomeChatItem, message: ChatMessageVO, channel: ChatChannel): void {
  const top = drawWriter(row, message)
  const pieces = markUp(message.context, colours[channel])
  const height = line.height * Math.ceil(pieces.reduce((sum, { length }) => sum + length, 0) / line.letters)
  const label = row.m_contextLabel.resize(500, height).move(0, top + 1)
  label.text = pieces.map(({ markup }) => markup).join('')
  label.lineHeight = 38
  row.height = top + gap + height
}

/** Returns the height of the line. */
function drawWriter(row: UI_HomeChatItem, { nickName, level, vipType, chatStamp }: ChatMessageVO): number {
  const { m_name, m_vip, m_levelLabel, m_colon } = row
  m_name.text = formatNameString(nickName)
  m_vip.visible = vipType > 0
  m_levelLabel.text = `lv${level}`
  row.m_timeLabel.text = formatTimeStamp(chatStamp)
  const [width, height] = [m_name.width || 10, Math.max(31, m_name.height)]
  m_name.move(width / 2, height / 2)
  row.m_addFriendBtn.resize(width, height).move(width / 2, height / 2)
  // A finger gets more room than the name has, but none above it, where the links of the last message are.
  row.m_addFriendBtn.hitArea = { x: -14, y: 0, width: width + 28, height: height + line.height }
  let left = width + gap
  for (const part of [m_vip, m_levelLabel, m_colon].filter(({ visible }) => visible)) {
    part.move(left + part.width / 2, height / 2)
    left += part.width + gap
  }
  return height
}
