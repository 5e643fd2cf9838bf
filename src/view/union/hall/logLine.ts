/*
 * Turns an entry of the tribe's log into coloured text and sizes its row to fit. The entry's
 * numbers are first replaced by words and put into the template for its type. The length of the
 * result without its colour marks then gives the number of lines.
 */
import { text } from '../../../core/text'
import { changeName } from '../../../core/Utils'
import { escapeMarkup } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { DonationType, UnionLogType as Type } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import type { UnionLogEntry } from '../../../model/vo'
import type { UI_LogListItem } from '../../../ui'

/** "[color=#FF0000]" and "[/color]" */
const marksOfSpan = 23
/**
 * Their texts hold two coloured spans, so the marks are taken off twice when letters are counted.
 */
const twoSpans = [Type.promoted, Type.demoted, Type.expelled, Type.donated, Type.researched]
const lettersInLine = 19

function purchaseName(id: number): string | undefined {
  const config = GameConfigManager.instance
  // The bounds themselves are outside: 30000 is looked up among the recharges. An id without a row
  // gives undefined, which inWords replaces with a general word.
  if (id > 30000 && id < 40000) return config.giftBoxConfig.get(id)?.name
  if (id > 50000 && id < 70000) return '限时礼包'
  if (id > 70000 && id < 71000) return config.getDinosaurInfoById(Number(config.timelimitActivityConfig.get(id)?.buildingId))?.name
  return id === 71001 ? '月卡体验' : config.rechargeConfig.get(id)?.name
}

/** The numbers of an entry that stand for words. */
function inWords({ type, param1, param2 }: UnionLogEntry): object {
  if (type === Type.promoted || type === Type.demoted) return { param1: UnionManager.instance.jobName(param1) }
  if (type === Type.donated) return { oppname: param1 === DonationType.coins ? '金币' : '钻石' }
  if (type === Type.researched) return { param1: GameConfigManager.instance.techConfig.get(param1)?.name, param2: `${param2}级` }
  return type === Type.purchase ? { param1: purchaseName(param1) ?? '礼包' } : {}
}

/** Its markup, and how many lines it is given. */
export function logLine(entry: UnionLogEntry): { markup: string; lines: number } {
  const { type, name = '', oppname = '' } = entry
  // The words come last in the spread, so they override the entry's numbers of the same name.
  const write = (guard: (name: string) => string) =>
    text(`union_log${type}`, { vo: { ...entry, name: guard(changeName(name)), oppname: guard(changeName(oppname)), ...inWords(entry) } })
  // Counted on the unescaped text, since escaping would add signs that nobody sees. With two
  // spans, 68 characters leave 68 - 46 = 22 letters, which need 2 lines of 19.
  const letters = write(String).length - marksOfSpan * (twoSpans.includes(type) ? 2 : 1) - (type === Type.donated ? 2 : 0)
  const isFixed = type === Type.gift || type === Type.purchase
  return { markup: write(escapeMarkup), lines: isFixed ? 2 : Math.max(1, Math.ceil(letters / lettersInLine)) }
}

export function drawLogRow(row: UI_LogListItem, entry: UnionLogEntry): void {
  const { markup, lines } = logLine(entry)
  // Two lines make a text 48 high in a row of 56.
  row.m_n1.resize(360, 24 * lines).text = markup
  row.height = 28 * lines
}
