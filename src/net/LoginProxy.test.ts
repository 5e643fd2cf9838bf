import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { ViewType } from '../core/ViewType'
import { Plat } from '../platform/Plat'
import { testShell } from '../platform/testShell'
import { type Answer, settled, testServer } from '../testing/testServer'
import { netCommands } from './commands'
import { invitationLink, readInvitation } from './invitation'
import { LoginProxy } from './LoginProxy'
import { OwnerInfoManager } from './OwnerInfoManager'

let server: ReturnType<typeof testServer>
const owner = OwnerInfoManager.instance

beforeEach(() => {
  Object.assign(owner, new OwnerInfoManager(), { name: '', scene: 10544 })
  server = testServer()
  server.facade.registerCommands(netCommands)
  server.facade.registerProxy(new LoginProxy(ProxyName.LOGIN_PROXY))
})
afterEach(() => {
  vi.restoreAllMocks()
  testShell()
  Global.PLAT_MODE = PlatMode.ANDROID_TOVIK
})

async function logIn(answer: Answer): Promise<void> {
  server.answer = () => answer
  server.facade.sendNotification(NoteName.LOGIN)
  await settled()
}

test("the app's answer goes to the server as it is, in the fixed order of a login", async () => {
  const reply = { userName: 'A&B', sid: 'code', image: 'a.png', scene: 1089 }
  testShell({ login: reply })
  await logIn({ ret: 0, userId: 123, sid: 'S9', auth: true, nickname: '', image: '', fresh: true })
  expect(server.sent).toEqual([
    `/login/channel nickname=A&B&image=a.png&scene=1089&ver=1.0.0727&channelId=${Global.channelId}&time=0` +
      `&paramJson=${JSON.stringify(reply)}&code=&plat=android&inviterId=0&inviteId=0`,
  ])
  expect(owner).toMatchObject({
    userId: 123,
    sessionId: 'S9',
    code: 'code',
    authorization: true,
    nickName: 'A&B',
    avatar: 'res/icons/head.png',
  })
  expect([server.names(), Plat.instance.isNewUser]).toEqual([[NoteName.LOGIN, NoteName.LOGIN_OK], true])
})

test('who comes without a name is a numbered guest', async () => {
  await logIn({ ret: 0, userId: 123, sid: 'S9' })
  expect(owner.nickName).toBe('游客123')
})

test.each<[what: string, answer: Answer, names: string[], shown: unknown[]]>([
  ['no answer', new Error('offline'), [NoteName.LOGIN_FAIL], []],
  ['an empty reply', undefined, [NoteName.LOGIN_FAIL], []],
  ['a refusal', { ret: 9999 }, [NoteName.LOGIN_FAIL], []],
  ['maintenance', { ret: 9997, errormsg: '维护中' }, [], [['window', ViewType.alertMaintenance, true, '维护中']]],
])('a login that ends with %s', async (_, answer, names, shown) => {
  await logIn(answer)
  expect([server.names().slice(1), server.shown, owner.sessionId]).toEqual([names, shown, undefined])
})

test('a failed login at the host is a failed login', async () => {
  Global.DEBUG = false
  await logIn({ ret: 0 })
  Global.DEBUG = true
  expect([server.sent, server.names().slice(1)]).toEqual([[], [NoteName.LOGIN_FAIL]])
})

test('the browser edition is one test player, and its code stays here', async () => {
  Global.PLAT_MODE = PlatMode.Web
  await logIn({ ret: 0, userId: 5, sid: 'S5' })
  expect(server.sent[0]).toMatch(/^\/login\/testwx nickname=测试员&.*&paramJson=&code=&inviterId=0&inviteId=0$/)
  expect([server.sent[0].includes(Global.testLoginCode), owner.code]).toEqual([false, Global.testLoginCode])
})

test('an invitation is read wherever its link stands', () => {
  server.player.userId = 123
  const link = invitationLink(99)
  expect(link).toBe(`${Global.qrCodeUrl}_10544.html?bh_mjsoe%qfqb&jzhma%gbgwsgi=123&&99`)
  readInvitation('nothing')
  expect([owner.inviterId, owner.inviteId]).toEqual([0, 0])
  readInvitation(`快来玩！${link} 一起`)
  expect([owner.inviterId, owner.inviteId]).toEqual([123, 99])
  readInvitation(link.replace('123&&99', '7&&x'))
  expect([owner.inviterId, owner.inviteId]).toEqual([7, 99])
  owner.sceneId = 1037
  readInvitation(link)
  expect(owner.inviterId).toBe(7)
})
