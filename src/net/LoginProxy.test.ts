/*
 * Runs the login from the notification that starts it to the identity left in the shared owner,
 * against a test server that records requests, notifications and windows. The edition in
 * Global.PLAT_MODE decides which path the login takes, and the host's part comes from testShell or
 * from a replaced Plat.instance. Owner and edition outlive a test, so both are set back around
 * each one. The last test leaves the login aside and checks how an invitation link is built and
 * read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { ViewType } from '../core/ViewType'
import { clock } from '../engine'
import { codes } from '../model/rules'
import { Plat } from '../platform/Plat'
import { PlatBase } from '../platform/PlatBase'
import { testShell } from '../platform/testShell'
import { type Answer, settled, testServer } from '../testing/testServer'
import { netCommands } from './commands'
import { invitationLink, readInvitation } from './invitation'
import { LoginProxy } from './LoginProxy'
import { OwnerInfoManager } from './OwnerInfoManager'

let server: ReturnType<typeof testServer>
const owner = OwnerInfoManager.instance

beforeEach(() => {
  // LoginProxy holds a reference to the same instance, so it is refilled and not replaced. The
  // fields behind nickName and sceneId are written directly, because their setters ignore an empty
  // name and a zero.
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

/**
 * The answer has to be in place before the notification goes out, and it serves every request of
 * the login, a repeated one included.
 */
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
  // The server's empty nickname leaves the host's A&B, since the setter skips it, while its empty
  // image replaces a.png and makes the getter fall back to the default head.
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
  ['a refusal', { ret: codes.refused }, [NoteName.LOGIN_FAIL], []],
  ['maintenance', { ret: codes.closed, errormsg: '维护中' }, [], [['window', ViewType.alertMaintenance, true, '维护中']]],
])('a login that ends with %s', async (_, answer, names, shown) => {
  await logIn(answer)
  // The first name is the LOGIN that logIn has sent itself, so it is cut off. Maintenance opens
  // its window in place of LOGIN_FAIL.
  expect([server.names().slice(1), server.shown, owner.sessionId]).toEqual([names, shown, undefined])
})

test('a failed login at the host is a failed login', async () => {
  Global.DEBUG = false
  await logIn({ ret: 0 })
  // Put back before the expectation, because a failing one would end the test here and afterEach
  // doesn't restore DEBUG.
  Global.DEBUG = true
  expect([server.sent, server.names().slice(1)]).toEqual([[], [NoteName.LOGIN_FAIL]])
})

test('the browser edition is one test player, also once its session is renewed', async () => {
  Global.PLAT_MODE = PlatMode.Web
  await logIn({ ret: 0, userId: 5, sid: 'S5' })
  // No plat stands between code and inviterId: an empty device platform becomes undefined, and the
  // field is left out.
  expect(server.sent[0]).toMatch(/^\/login\/testwx nickname=测试员&.*&paramJson={"sid":"park-keeper"}&code=&inviterId=0&inviteId=0$/)
  expect(owner.code).toBe('park-keeper')
})

test.each([
  [
    PlatMode.ANDROID_LUMO,
    { userId: 7, userName: '小明', sid: 'S', userIcon: 'a.png' },
    { code: '7', nickName: '小明', sign: 'S', avatar: 'a.png', authorization: true },
  ],
  [
    PlatMode.WEB_PEXA,
    { userId: 7, nick: '小明', sign: 'S', time: 12, author: false, image: 'a.png', shareId: 5, inviteId: 88 },
    { code: '7', nickName: '小明', sign: 'S', loginTime: 12, authorization: false, avatar: 'a.png', inviterId: 5, inviteId: 88 },
  ],
])('edition %i takes its player from the host alone', async (mode, reply, identity) => {
  Global.PLAT_MODE = mode
  vi.spyOn(Plat, 'instance', 'get').mockReturnValue(Object.assign(new PlatBase(), { login: async () => reply }))
  await logIn({ ret: 0 })
  expect(owner).toMatchObject(identity)
  // For these two editions loginWeb returns before it asks the server, so neither a request nor
  // LOGIN_OK follows.
  expect([server.sent, server.names()]).toEqual([[], [NoteName.LOGIN]])
})

test('a mini-game host is asked until it logs the player in and tells how the game was started', async () => {
  Global.PLAT_MODE = PlatMode.WX
  vi.spyOn(Global, 'API_URL', 'get').mockReturnValue('http://localhost:8080/DinosaurServerFree')
  const login = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue({ author: true, code: 'C', nickname: '小明', sceneId: 1037 })
  const getLaunchData = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue({})
  const enterLog = vi.fn()
  vi.spyOn(Plat, 'instance', 'get').mockReturnValue(Object.assign(new PlatBase(), { login, getLaunchData, enterLog }))
  await logIn({ ret: 0, userId: 5, sid: 'S5', auth: true, nickname: '', image: '' })
  // Three rounds are needed: the first fails at login, the second at the launch data, and the
  // third gets through. Each failure costs one frame and starts again with login, so the server
  // hears nothing until both have succeeded.
  for (let tries = 1; tries < 3; tries++) {
    expect([login.mock.calls.length, server.sent]).toEqual([tries, []])
    clock.step()
    await settled()
  }
  expect(enterLog.mock.calls).toEqual([[399], [400]])
  expect(server.sent).toEqual([expect.stringMatching(/^\/login\/channel nickname=小明&.*&scene=1037&.*&paramJson=&/)])
  expect([owner.code, owner.sessionId, server.names()]).toEqual(['C', 'S5', [NoteName.LOGIN, NoteName.LOGIN_OK]])
})

test('an invitation is read wherever its link stands', () => {
  server.player.userId = 123
  const link = invitationLink(99)
  expect(link).toBe(`${Global.qrCodeUrl}_10544.html?bh_mjsoe%qfqb&jzhma%gbgwsgi=123&&99`)
  readInvitation('nothing')
  expect([owner.inviterId, owner.inviteId]).toEqual([0, 0])
  readInvitation(`快来玩！${link} 一起`)
  expect([owner.inviterId, owner.inviteId]).toEqual([123, 99])
  // An invite id that is no number leaves the 99 from before, though the inviter changes to 7.
  readInvitation(link.replace('123&&99', '7&&x'))
  expect([owner.inviterId, owner.inviteId]).toEqual([7, 99])
  // The link names the page of scene 10544, so once the own scene is 1037 it no longer counts and
  // inviter 7 stays.
  owner.sceneId = 1037
  readInvitation(link)
  expect(owner.inviterId).toBe(7)
})
