import { Facade, notify } from '../core/facade'
import { Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { text } from '../core/text'
import { ViewType } from '../core/ViewType'
import { showTip, windows } from '../core/windows'
import { codes } from '../model/rules'
import type { Reply } from './Reply'

type Refusal = (reply: Reply, extra: unknown) => void

const nothing: Refusal = () => {}
const tip =
  (text: string): Refusal =>
  () =>
    showTip(text)
const tell =
  (name: string, body: (reply: Reply, extra: unknown) => unknown): Refusal =>
  (reply, extra) =>
    Facade.instance.sendNotification(name, body(reply, extra))

const badConnection = tell(NoteName.OPEN_ERROR_CODE_WINDOW, ({ ret }) => ret)
const friendCoins = tell(NoteName.COLLECT_FRIEND_COIN_OK, (reply, extra) => [reply, extra])
const noNewTribe = tell(NoteName.CREATE_UNION_FAIL, ({ ret }) => ({ type: ret }))
const tribeIsFull = tip('部落已满，无法继续申请')
const late = tip('晚了一步，情况已经变了')
const expelled: Refusal = () => {
  showTip(text('union_expelled'))
  notify(NoteName.BACK_HOME)
}

/** What the player hears of a refusal, by the server's code. Those without a name come from other servers alone. */
const refusals: Readonly<Record<number, Refusal>> = {
  [codes.coins]: tip('金币不足'),
  [codes.diamonds]: tip('钻石不足'),
  [codes.contribution]: tip('部落贡献值不足'),
  430: nothing,
  431: nothing,
  [codes.noStray]: tell(NoteName.STRAY_DINOSAUR_HELP_ERROR, (reply, extra) => [reply, extra]),
  [codes.noFriend]: friendCoins,
  [codes.nothingToTake]: friendCoins,
  [codes.takenOften]: friendCoins,
  [codes.badName]: noNewTribe,
  [codes.badIntro]: noNewTribe,
  [codes.justLeft]: tip('退出部落后需要24小时才能加入'),
  [codes.tribeFull]: tribeIsFull,
  [codes.noDonation]: tip('捐献次数不足'),
  1016: tribeIsFull,
  [codes.jobFull]: tip('职位已满，无法任命'),
  [codes.levelLimit]: tip('等级不够，无法加入该部落'),
  [codes.noMember]: expelled,
  [codes.late]: late,
  [codes.noOrder]: () => whenFree('unknown order', Leisure.hands, () => windows.openWindow(ViewType.customServicePrompt)),
  [codes.isPaid]: tip('你已经买下它了，请到限时活动里放置'),
  [codes.noKeeper]: tip('饲养员不足'),
  [codes.storeFull]: tip('仓库已满'),
  [codes.notDone]: nothing,
  [codes.elsewhere]: nothing,
  [codes.refused]: nothing,
}

/** Of a plain no the player hears nothing, unless he couldn't know better as he tapped. */
export const explained = (reply?: Reply) => (reply?.ret === codes.refused ? { ...reply, ret: codes.late } : reply)

/** A code that nobody knows, or none, is taken for a bad connection. */
export const refuse: Refusal = (reply, extra) => (refusals[Number(reply.ret)] ?? badConnection)(reply, extra)
