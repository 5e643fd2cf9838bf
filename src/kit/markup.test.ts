/*
 * Checks that markup splits into the right pieces, that broken marks stay as text, and that
 * escaped text comes back unchanged, alone or inside a colour.
 */
import { expect, test } from 'vitest'
import { escapeMarkup, piecesOf } from './markup'

/**
 * False as soon as a piece has a colour, link or picture beside its text, so a comparison with the
 * markup fails then too.
 */
const plain = (markup: string) => piecesOf(markup).every((piece) => Object.keys(piece).length === 1) && read(markup)
const read = (markup: string) => piecesOf(markup).reduce((all, { text }) => all + text, '')

test('colours, links and pictures nest, the inner colour first', () => {
  // Inner marks close first, and a piece's own look overrides what is wrapped round it later: d
  // keeps #00ff00.
  expect(piecesOf('a[color=#FF0000]b[url=7]c[color=#00ff00]d[/color][/url][img]res/icons/x.png[/img][/color]')).toEqual([
    { text: 'a' },
    { text: 'b', colour: '#FF0000' },
    { text: 'c', colour: '#FF0000', link: '7' },
    { text: 'd', colour: '#00ff00', link: '7' },
    { text: '', colour: '#FF0000', picture: 'res/icons/x.png' },
  ])
})

test.each([
  '[b]bold[/b]',
  '[color=#FF0000]never closed',
  'never opened[/color][/url]',
  '[color=red]x[/color]',
  '[url=1]x[/color]',
  '[img]https://elsewhere.example/x.png[/img]',
  '[img]//elsewhere.example/x.png[/img]',
  '[img]res/../../x.png[/img]',
  'a\\b [ ] \\',
])('%s is plain text', (markup) => expect(plain(markup)).toBe(markup))

test.each(['[color=#FF0000]x[/color]', '[/color][url=1]x[/url]', '[img]res/icons/x.png[/img]', '\\[\\', '$& {a=b}\n😀'])(
  'escaped, %s shows letter for letter and leaves the markup around it alone',
  (foreign) => {
    expect(plain(escapeMarkup(foreign))).toBe(foreign)
    // An unescaped backslash at the end would take the bracket of the closing mark with it.
    const markup = `[color=#123456]${escapeMarkup(foreign)}[/color]`
    expect([read(markup), ...new Set(piecesOf(markup).map(({ colour }) => colour))]).toEqual([foreign, '#123456'])
  },
)
