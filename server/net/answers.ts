import { questions } from '../../src/model/rules'
import { broughtUpToDate, type News, noNews, report, returnNews, takeNews } from '../park/news'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'
import { codes, Refusal } from './endpoint'
import { flag, optional, type Reader, text, type Values, whole } from './fields'
import { plays } from './pages'

/**
 * Each wish of a player's has an idempotency key, a random number that comes with every try. What he was answered is kept under it,
 * together with what that changed: so a wish comes true once, however often it arrives, and a lost reply can be given again.
 */
interface Answer {
  /** The key. */
  id: number
  /** A question has none: it is answered anew. */
  reply?: Reply
  news: News
}

type Reply = { ret: number }

const keys: Reader<number[]> = (value, name) =>
  text(value, name)
    .split(',')
    .map((key) => whole(key, name))
/**
 * What any request may carry: its key, those of wishes that the player no longer has, the number of the page that asks, and whether he has
 * earned it or paid for it. Nobody here can know that, and it lifts no other limit.
 */
export const wish = { key: optional(whole), dropped: optional(keys), page: optional(whole), earned: optional(flag) }
type Wish = Values<typeof wish>

const answers = kind<Answer>({ name: 'answer', blank: (id) => ({ id, news: noNews }) })

/** Answers kept for each page. It finds out what has become of a lost wish before it goes on. */
const mostKept = 100
/** Answers kept to what a player has earned or paid for. He may ask for it again from any page, after days of play on others. */
const mostEarned = 200

/** He may ask again on another page, or after it has been loaded anew. */
const isAnswered = ({ pages, earned }: Player, key: number) => earned.includes(key) || pages.some(({ answered }) => answered.includes(key))

/** All but the latest of these keys, with their answers. */
export function forgetAnswers(desk: Desk, keys: number[], but: number) {
  for (const key of keys.splice(0, keys.length - but)) desk.remove(answers, key)
}

/** With the page that has asked: it may ask again after hours of play on another. What was earned or paid for is kept apart from the rest. */
function keep(desk: Desk, player: Player, { id, ...answer }: Answer, { page: asking, earned }: Partial<Wish> = {}) {
  if (!player.pages.length) player.pages.push({ id: 0, answered: [] })
  const page = player.pages.find((one) => one.id === asking) ?? player.pages.at(-1)!
  const [kept, most] = earned ? [player.earned, mostEarned] : [page.answered, mostKept]
  if (!isAnswered(player, id)) kept.push(id)
  Object.assign(desk.openOrBlank(answers, id), answer)
  forgetAnswers(desk, kept, most)
}

/** What he no longer wants, and hasn't come true, never will: a try of it can be on its way still. */
export function giveUp(desk: Desk, player: Player, keys: number[] = []) {
  for (const id of keys.filter((key) => !isAnswered(player, key))) keep(desk, player, { id, reply: { ret: codes.notDone }, news: noNews })
}

/** A refusal is an answer, too: a later try mustn't come true unseen. */
function orRefusal(desk: Desk, carryOut: () => Reply): Reply {
  try {
    let reply: Reply | undefined
    desk.attempt(() => (reply = carryOut()))
    return reply!
  } catch (error) {
    if (error instanceof Refusal) return { ret: error.code }
    throw error
  }
}

/** The reply to a request, with the news that the game has yet to hear. Without a key each try counts. */
export function answer(desk: Desk, asking: Player, path: string, given: Wish, carryOut: () => Reply): Reply {
  const { key, page } = given
  const past = key !== undefined && isAnswered(asking, key) ? desk.open(answers, key) : undefined
  if (past) returnNews(asking, past.news)
  const isOnce = key !== undefined && !questions.has(path)
  const reply = isOnce ? (past?.reply ?? orRefusal(desk, carryOut)) : carryOut()
  const player = desk.find(asking.id)!
  const [isPlaying, isDone] = [plays(player, page), reply.ret === codes.done]
  const news = isPlaying && isDone ? takeNews(player, path) : noNews
  const isToldOnce = news.unseen.length + news.untold.length > 0
  if (isOnce || (key !== undefined && isToldOnce)) keep(desk, player, { id: key, reply: isOnce ? reply : undefined, news }, given)
  // A page that no longer plays offers what can't be had any more, and is to say why nothing comes of it.
  if (!isPlaying && (reply.ret === codes.refused || reply.ret === codes.late)) return { ret: codes.elsewhere }
  // Such a page sees what it has earned, but keeps no news to itself.
  const told = !isPlaying && isDone ? { ...noNews, unseen: player.unseen } : news
  return { ...reply, ...(past?.reply && broughtUpToDate(desk, player, past.reply)), ...report(player, told) }
}
