/*
 * Checks both ways of authorising in a running game: binding an account in an app and the host's
 * login button. The tests share one game and owner and build on each other, so their order
 * matters: the second taps in the window that the first has left open, and the third expects the
 * name that the second has saved.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { methods } from '../../../host/app'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatMode } from '../../core/PlatMode'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { mostTries } from '../../net/NetProxy'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { PlatBase } from '../../platform/PlatBase'
import { startGame, words } from '../../testing/game'
import { topKind } from '../../testing/windows'
import { OpenAutorizationFrom } from './OpenAutorizationFrom'

const game = await startGame()
const owner = OwnerInfoManager.instance

/**
 * Chat is the origin, so a success by way of the login button has to announce the chat, while a
 * bound account must not.
 */
const ask = async () => {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  windows.openWindow(ViewType.playerAuthorization, true, OpenAutorizationFrom.HomechatWin)
  await game.play(1000)
}

test('a refused binding leaves the window open for another try', async () => {
  methods.bindWX = () => ({ status: false })
  await ask()
  await game.tap('okBtn', 100)
  expect(words()).toContain('授权失败')
  expect([windows.getViewSize(), owner.authorization]).toEqual([1, false])
})

test('a bound account closes it, and the server keeps the name', async () => {
  methods.bindWX = () => ({ status: 1, nickname: '小明&co', image: 'res/icons/head.png' })
  await game.tap('okBtn')
  expect([windows.getViewSize(), owner.authorization]).toEqual([0, true])
  expect(await game.saved()).toMatchObject({ name: '小明&co', authorised: true })
  // The mediator closes the window before the server's answer is dealt with, so the windows are
  // disposed of once and no chat is opened.
  expect(game.heard(NoteName.DISPOSE_ALL_WINDOW)).toHaveLength(1)
  expect(game.heard(NoteName.OPEN_CHAT_WINDOW_AFTER_AUTHORIZATION)).toEqual([])
})

test('a name that waits for a bad line is told of, and kept before anything else is done', async () => {
  methods.bindWX = () => ({ status: 1, nickname: '小刚', image: 'res/icons/head.png' })
  // The failures cover two full rounds of tries, so the line is still bad when the name is to be
  // sent and the old one remains saved.
  game.answerNext('/kitchen/buy', new Error('lost'), 2 * mostTries)
  const buyFood = () => game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)
  buyFood()
  await game.play(2500)
  await ask()
  await game.tap('okBtn')
  expect([words().includes(text('net_error')), (await game.saved()).name]).toEqual([true, '小明&co'])
  // By now another purchase gets the line going again, and the name that was waiting has to be
  // saved along with it.
  buyFood()
  await game.play(1000)
  expect((await game.saved()).name).toBe('小刚')
})

test("a mini-game host's own button authorises, and chat or tribes open where the player wanted to go", async () => {
  // The mediator picks its way when it registers, so the mode must be changed before the window
  // opens. Web is not among the apps and leads to the login button. The mode is put back even if
  // the test fails.
  Global.PLAT_MODE = PlatMode.Web
  onTestFinished(() => {
    Global.PLAT_MODE = PlatMode.ANDROID_TOVIK
  })
  owner.authorization = false
  const button = vi.spyOn(PlatBase.prototype, 'createLoginBtn').mockRejectedValueOnce(new Error('refused'))
  await ask()
  await game.tap('okBtn')
  // A refused login button closes the window, whereas a refused binding has left it open.
  expect([windows.getViewSize(), owner.authorization]).toEqual([0, false])

  button.mockResolvedValue({ userInfo: { nickName: '小红', avatarUrl: 'res/icons/head.png' } })
  await ask()
  await game.tap('okBtn')
  expect([owner.authorization, (await game.saved()).name]).toEqual([true, '小红'])
  expect(game.heard(NoteName.OPEN_CHAT_WINDOW_AFTER_AUTHORIZATION)).toHaveLength(1)
  expect(windows.getViewSize()).toBe(0)

  await game.reload()
  // Cleared again, so that the tap on the tribe button asks for authorisation first.
  owner.authorization = false
  await game.tap('union')
  await game.tap('okBtn', 2000)
  // The authorisation window has closed before the tribes open, so their list is the only window
  // left.
  expect([topKind(), windows.getViewSize()]).toEqual(['unionListWin', 1])
})
