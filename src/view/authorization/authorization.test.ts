import { expect, test } from 'vitest'
import { methods } from '../../../host/app'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { startGame, words } from '../../testing/game'
import { OpenAutorizationFrom } from './OpenAutorizationFrom'

const game = await startGame()
const owner = OwnerInfoManager.instance

test('a refused binding leaves the window open for another try', async () => {
  methods.bindWX = () => ({ status: false })
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  windows.openWindow(ViewType.playerAuthorization, true, OpenAutorizationFrom.HomechatWin)
  await game.play(1000)
  await game.tap('okBtn', 100)
  expect(words()).toContain('授权失败')
  expect([windows.getViewSize(), owner.authorization]).toEqual([1, false])
})

test('a bound account closes it, and the server keeps the name', async () => {
  methods.bindWX = () => ({ status: 1, nickname: '小明&co', image: 'res/icons/head.png' })
  await game.tap('okBtn')
  expect([windows.getViewSize(), owner.authorization]).toEqual([0, true])
  expect(await game.saved()).toMatchObject({ name: '小明&co', authorised: true })
  expect(game.heard(NoteName.DISPOSE_ALL_WINDOW)).toHaveLength(1)
  expect(game.heard(NoteName.OPEN_CHAT_WINDOW_AFTER_AUTHORIZATION)).toEqual([])
})
