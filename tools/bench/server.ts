/*
 * Times the same requests on two game servers within this process, one with 10,000 players and one
 * with 30, to show how cost grows with the crowd. `island` logs one player in, fills the server
 * with copies of that player and hands back a way to time a request and to close up.
 * `serverFigure` asks both servers in turn and reports the ratio for the request that is slowest
 * on the large one.
 */
import { rmSync } from 'node:fs'
import { between, seeded } from '../../server/chance'
import { endpoints } from '../../server/endpoints'
import { GameServer } from '../../server/GameServer'
import { neighbourIds } from '../../server/neighbours/people'
import { players } from '../../server/park/players'
import { readSettings } from '../../server/settings'
import { atDesk } from '../../server/store/Desk'
import { type Answer, codeOf, loginBody, morning, ownFolder } from '../../server/testing'
import { type Figure, median, ratio } from './figure'

/** Whatever looks across players or tribes, and a few that don't. All can be asked again and again. */
const requests: Record<string, string> = {
  '/login/getUserInfo': '',
  '/building/collect': 'id=40001&type=1&serid=40001',
  '/friend/recommend': '',
  '/friend/getInfo': '',
  '/friend/getReqList': '',
  '/friend/visit': 'userid=1003',
  '/chat/sendMsg': 'channel=1&msg=hello',
  '/chat/getMsg': 'channel=1&maxId=0&maxScrollMsgId=0',
  '/arena/refresh': '',
  '/arena/fight': 'speedFeed=true',
  '/arena/warLog/getInfo': '',
  '/arena/rank/getInfo': '',
  '/guild/recommend': '',
  '/guild/search': 'name=T1',
  '/guild/getSelfInfo': '',
  '/guild/activity/rank/worldRank': 'current=true',
  '/guild/activity/rank/guildRank': 'current=true',
}

const rounds = 15
const playersForTribe = 30

/** A server with so many players, all much like the one who asks. */
function island(size: number) {
  const settings = readSettings(['--data', ownFolder(), '--park', 'started', '--neighbours', 'quiet'])
  const server = new GameServer(settings, () => morning)
  const { sid, userId } = server.answer('/login/channel', loginBody(codeOf('ann'))) as Answer
  const ask = (path: string, fields = '') => {
    const { ret } = server.answer(path, `sid=${sid}&${fields}`) as Answer
    // A refusal stops the bench, as it could otherwise pass for a very quick answer.
    if (ret !== 0) throw new Error(`${path} is refused with ${ret}.`)
  }
  ask('/arena/formation/setup', 'place1=40001&place2=40002&place3=40004&place4=0')
  const model = atDesk(server.store, server.now, (desk) =>
    Object.assign(desk.find(Number(userId))!, { diamonds: 1e6, fightFood: 1e6, honour: 500 }),
  )
  // The fixed seed gives the same levels and honours in each run.
  const chance = seeded('crowd')
  // The neighbours and the player who asks count towards `size`. If there were 9 neighbours, a
  // size of 30 would leave 20 to add, in a single batch; a last batch is cut to what is left.
  for (let i = 0; i < size - neighbourIds.length - 1; i += playersForTribe)
    atDesk(server.store, server.now, (desk) => {
      const some = Array.from({ length: Math.min(playersForTribe, size - neighbourIds.length - 1 - i) }, () =>
        desk.add(players, { ...structuredClone(model), id: undefined, level: between(chance, 5, 40), honour: between(chance, 1, 5000) }),
      )
      const call = { desk, now: desk.now, player: some[0], other: (id: number) => desk.find(id)! }
      // Runs the endpoint directly, as the copies have no session. The first of each batch founds
      // the tribe, and the names go T0, T30, T60.
      endpoints['/guild/create'].run(call, { name: `T${i}`, intro: 'hello', icon: 1 })
    })
  ask('/guild/joinReq', 'id=1')
  return {
    time(path: string) {
      const start = performance.now()
      ask(path, requests[path])
      return performance.now() - start
    },
    close() {
      // The store is closed before the folder that holds its data is deleted.
      server.store.close()
      rmSync(settings.data, { recursive: true })
    },
  }
}

export function serverFigure(): Figure {
  const [many, few] = [island(10_000), island(30)]
  const kinds = Object.keys(requests).map((path) => ({
    path,
    pairs: Array.from({ length: rounds }, () => ({ game: many.time(path), bare: few.time(path) })),
  }))
  many.close()
  few.close()
  // The slowest is chosen by its median time among many, not by its ratio: 4 ms against 3 wins
  // over 1 ms against 0.1, and 1.33 is reported.
  const cost = ({ pairs }: (typeof kinds)[number]) => median(pairs.map(({ game }) => game))
  const { path, pairs } = kinds.reduce((slowest, kind) => (cost(kind) > cost(slowest) ? kind : slowest))
  const figure = ratio('slowest request among 10,000 players against 30', 2, pairs)
  return { ...figure, note: `${path}: ${figure.note?.replace('bare', 'among 30')}` }
}
