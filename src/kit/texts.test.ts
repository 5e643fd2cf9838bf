/*
 * Checks the kit's text fields on one bare stage: how plain and rich words take their size, how
 * rich lines break, what a link answers, and how an input's browser element keeps to its field.
 * The tests hang their fields under `uiRoot`, which is emptied after each one. Taps go in as stage
 * touches, and `clock.step()` runs a frame by hand where the element has to catch up with its
 * field.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { clock, Picture, stage, Words } from '../engine'
import { openBareStage } from '../testing/bareStage'
import { shown, words } from '../testing/screen'
import { Component, KitEvent, RichText, TextField, TextInput, uiRoot, Window } from '.'

await openBareStage()
afterEach(() => uiRoot.removeAll(true))

const long = '用金币和钻石换取恐龙食物，恐龙才会快快长大！'

function tap({ x, y }: { x: number; y: number }): void {
  stage.touches.down(x, y)
  stage.touches.up(x, y)
}

test.each([TextField, RichText])('%o shrinks its words, or takes their height, or their whole size', (Kind) => {
  const field = uiRoot.add(new Kind({ font: 20 })).resize(150, 60)
  // 22 characters of 20 pixels are about 440 wide. A width of 150 holds seven of them, so 'height'
  // needs about four lines, while 'both' leaves one long line.
  field.text = long
  expect([field.width, field.height, field.textHeight < 72]).toEqual([150, 60, true])
  field.autoSize = 'height'
  expect([field.width, field.height > 80, field.textWidth <= 150]).toEqual([150, true, true])
  field.autoSize = 'both'
  expect([field.width > 350, field.height < 30]).toEqual([true, true])
})

test('rich words break at full lines and line breaks, but not within a word or before a comma', () => {
  const field = uiRoot.add(new RichText({ font: 20, autoSize: 'height' })).resize(105, 0)
  field.text = '一二三[color=#FF0000]四五六[/color]七八九十，\n你好好 hello'
  // 105 pixels hold five characters of 20. 十 would still fit after 九, but then the comma would
  // begin a line, so both go down together. The colour splits the first line into two runs, which
  // makes seven runs on five lines.
  expect(words(field).map((run) => run.trim())).toEqual(['一二三', '四五', '六', '七八九', '十，', '你好好', 'hello'])
  expect(field.height).toBeCloseTo(5 * field.lineHeight)
})

test('only the words of a link answer a tap, with its value; pictures stand between words; redrawing leaves nothing', () => {
  const field = uiRoot.add(new RichText()).move(200, 200)
  const followed = vi.fn()
  field.on(KitEvent.link, null, followed)
  field.template = '看看[url=40001]{name=}[/url][img]ui://common/Hud_Coin[/img]'
  field.setVars({ name: '梁龙' })
  const runs = shown(field.node).filter((node) => node instanceof Words)
  for (const run of runs) tap(run.toStage(run.width / 2, run.height / 2))
  // Both runs of words are tapped, yet one call is expected, with the value from the tag and not
  // the name that is seen.
  expect(followed.mock.calls).toEqual([['40001']])
  const picture = shown(field.node).find((node) => node instanceof Picture)!
  expect([!!picture.texture, picture.toStage().x > runs[1].toStage(runs[1].width - 2).x]).toEqual([true, true])
  field.text = ''
  expect([field.width, field.height, picture.destroyed, runs[0].destroyed]).toEqual([0, 0, true, true])
})

function input() {
  const panel = uiRoot.add(new Component())
  const field = panel.add(new TextInput()).resize(300, 36).move(100, 100)
  const heard: string[] = []
  for (const type of [KitEvent.focus, KitEvent.enter, KitEvent.blur]) field.on(type, null, () => heard.push(type))
  // The first frame lays the element over the field; until then it isn't in the page and can't be
  // clicked.
  clock.step()
  return { panel, field, heard }
}

test('the player writes up to the greatest length; Enter is heard unless it ends a composition; a tap elsewhere ends the writing', async () => {
  const { field, heard } = input()
  Object.assign(field, { prompt: '说点什么', maxLength: 5 })
  expect([words(field), field.text]).toEqual([['说点什么'], ''])
  await userEvent.click(field.element)
  await userEvent.keyboard('abcdefg')
  field.element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', isComposing: true }))
  expect(heard).toEqual([KitEvent.focus])
  await userEvent.keyboard('{Enter}')
  // The field covers x 100 to 400 and y 100 to 136, so this touch has another target and takes the
  // focus away. Only then does the stage draw the words again.
  tap({ x: 900, y: 400 })
  expect([heard, words(field)]).toEqual([[KitEvent.focus, KitEvent.enter, KitEvent.blur], ['abcde']])
})

test('the element follows its field, hides under a window, and goes with what holds it', () => {
  const { panel, field } = input()
  const { element } = field
  panel.move(200, 50).scale(0.5)
  // No frame is needed here: the tap's `focus()` lays the element itself.
  tap(field.toStage(10, 10))
  const [own, page] = [element.getBoundingClientRect(), stage.canvas!.getBoundingClientRect()]
  const onStage = [own.left - page.left, own.top - page.top, own.width].map((length) => Math.round((length * stage.width) / page.width))
  // Left is 200 + 100 * 0.5 = 250, top 50 + 100 * 0.5 = 100, width 300 * 0.5 = 150.
  expect([onStage, document.activeElement]).toEqual([[250, 100, 150], element])

  const cover = Object.assign(new Window(), { modal: true })
  cover.show()
  clock.step()
  expect([element.checkVisibility(), field.isFocused]).toEqual([false, false])
  cover.dispose()
  clock.step()
  expect(element.checkVisibility()).toBe(true)
  panel.dispose()
  // Without another frame: the field's script removes the element as soon as it is disabled.
  expect(element.isConnected).toBe(false)
})
