/** Words of one colour and link, or a picture between words. */
export interface Piece {
  text: string
  picture?: string
  colour?: string
  link?: string
}

/** Foreign text, such as a name or a message, for a place in markup: it shows letter for letter. */
export const escapeMarkup = (text: string | number) => String(text).replace(/[\\[]/g, '\\$&')

const ownPicture = String.raw`res/[\w/-]+\.(?:png|jpg)|ui://\w+/\w+`
const marks = new RegExp(
  [
    String.raw`\\(?<escaped>[\\[])`,
    String.raw`\[color=(?<color>#[\da-fA-F]{6})\]`,
    String.raw`\[url=(?<url>[^[\]\\]*)\]`,
    String.raw`\[/(?<closes>color|url)\]`,
    String.raw`\[img\](?<picture>${ownPicture})\[/img\]`,
    String.raw`[^\\[]+|.`,
  ].join('|'),
  'g',
)

/** What markup says, left to right. A mark that is unknown or has no partner is text like any other. */
export function piecesOf(markup: string): Piece[] {
  const pieces: Piece[] = []
  /** Marks that wait for their end; until it comes they stand among the pieces as text. */
  const open: { tag: string; index: number; look: Partial<Piece> }[] = []
  for (const { 0: whole, groups = {} } of markup.matchAll(marks)) {
    const { escaped, color, url, closes, picture } = groups
    if (color) open.push({ tag: 'color', index: pieces.length, look: { colour: color } })
    else if (url !== undefined) open.push({ tag: 'url', index: pieces.length, look: { link: url } })
    const last = open.at(-1)
    if (closes && last?.tag === closes) {
      open.pop()
      const [, ...within] = pieces.splice(last.index)
      for (const piece of within) pieces.push({ ...last.look, ...piece })
    } else pieces.push(picture ? { text: '', picture } : { text: escaped ?? whole })
  }
  return pieces
}
