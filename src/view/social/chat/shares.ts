import { getStringLength, subStringWithCertain } from '../../../core/names'
import { GameConfigManager } from '../../../model/config'
import { convert_form, shareToken } from '../../../model/rules'

/** A dinosaur in a message: "[name]" while it is written, a token with its id while it travels. */
export interface ChatShareInfoVO {
  id: number
  encodeStr: string
  decodeStr: string
}

export enum PieceType {
  plain = 1,
  token = 2,
}

export interface ChatDecodedPieceVO {
  type: PieceType
  context: string
}

/** A piece of what is being written; a shared dinosaur has its entry. */
interface Written {
  text: string
  share?: ChatShareInfoVO
}

const maxInputLength = 50
const bracketed = /\[.+?\]/g
const token = new RegExp(`(${convert_form}.+?${convert_form})`)

export function packageShareInfo(id: number): ChatShareInfoVO | undefined {
  const dinosaur = GameConfigManager.instance.getDinosaurInfoById(id)
  return dinosaur && { id, encodeStr: shareToken(dinosaur.id), decodeStr: `[${dinosaur.name}]` }
}

/** Each entry, in the order of sharing, claims its name so many times in what those before it have left. */
function recognise(text: string, shares: readonly ChatShareInfoVO[], claims: number): Written[] {
  const pieces: Written[] = []
  const parts: string[] = text.match(bracketed) ?? []
  let rest = text
  for (const share of shares) {
    const last = parts.lastIndexOf(share.decodeStr)
    if (last < 0) continue
    parts.splice(0, last)
    for (let claim = 0; claim < claims && rest.includes(share.decodeStr); claim++) {
      const at = rest.indexOf(share.decodeStr)
      pieces.push({ text: rest.slice(0, at) }, { text: share.decodeStr, share })
      rest = rest.slice(at + share.decodeStr.length)
    }
  }
  return [...pieces, { text: rest }].filter((piece) => piece.text)
}

export const encodeInputMessageWillSend = (text: string, shares: readonly ChatShareInfoVO[]) =>
  recognise(text, shares, 1)
    .map((piece) => piece.share?.encodeStr ?? piece.text)
    .join('')

/** A message on its way, as it was written. */
export function readInput(message: string): { text: string; shares: ChatShareInfoVO[] } {
  const shares = decodeChatMessage(message).flatMap((piece) => packageShareInfo(dinosaurOf(piece)?.id ?? 0) ?? [])
  const text = shares.reduce((text, { encodeStr, decodeStr }) => text.replace(encodeStr, () => decodeStr), message)
  return { text, shares }
}

/** Cuts what was written to its greatest length, but never within brackets. */
export function handleInputedStr(text: string, shares: readonly ChatShareInfoVO[]): string {
  let kept = ''
  for (const piece of recognise(text, shares, 2)) {
    const room = maxInputLength - getStringLength(kept)
    if (getStringLength(piece.text) >= room)
      return kept + (piece.text.match(bracketed) ? piece.text : subStringWithCertain(piece.text, room))
    kept += piece.text
  }
  return kept
}

export function decodeChatMessage(text: string): ChatDecodedPieceVO[] {
  // Splitting leaves the tokens at the odd places.
  const pieces = text.split(token).map((context, i) => ({ type: i % 2 ? PieceType.token : PieceType.plain, context }))
  return text ? pieces.filter(({ context }) => context) : pieces
}

/** The dinosaur that a token names, by digits alone: anybody can type a token, with anything in it. */
export function dinosaurOf({ type, context }: ChatDecodedPieceVO) {
  const id = context.slice(convert_form.length, -convert_form.length)
  return type === PieceType.token && /^\d+$/.test(id) ? GameConfigManager.instance.getDinosaurInfoById(Number(id)) : undefined
}
