/*
 * Lets the neighbours talk in the world chat and in the asking player's tribe, and cheer over
 * finished tasks, as habits whose turns live hands out. A turn draws from its own chance whether
 * anything happens, then who speaks; chatter chooses the line and sends it dated with the turn's
 * moment.
 */
import { ChatChannel, ConstForGame, isDinosaurModel, shareToken } from '../../src/model/rules'
import { pick } from '../chance'
import type { Player } from '../park/Player'
import { messagesAfter, say } from '../social/chat'
import { cheerAllTasks } from '../social/ticker'
import { minute } from '../time'
import type { Habit, Turn } from './Habit'
import { neighbourIds, people } from './people'

/** What the neighbours say in the chat. A star stands for one of the speaker's own dinosaurs. */

const toTheWorld = [
  '大家好呀，今天岛上的天气真不错！',
  '刚收完一圈金币，口袋叮当响~',
  '欢迎来我的公园坐坐，门一直开着！',
  '有人缺好友吗？点我的名字就能加啦。',
  '孵蛋的时候最难等了，我都数到一千了。',
  '谁家的小恐龙又迷路啦？快去帮帮它吧。',
  '今天的签到别忘了哦！',
  '新种了一排花，游客都在拍照呢。',
  '又开了一块地，砍树砍得胳膊酸。',
  '饲养员总是不够用，再盖一间小屋吧。',
  '两只恐龙去约会了，会带回什么惊喜呢？',
  '巡逻队吃饱啦，想拿金币可要小心~',
  '竞技场见！输了也不许哭鼻子。',
  '加入部落以后，买东西便宜了不少。',
  '谢谢帮我加速的朋友，比心！',
  '恐龙打呼噜的声音，隔壁都听得见。',
  '每日任务还差一点点，加油加油！',
  '有位游客丢了帽子，我找了一下午。',
  '把公园重新摆了一遍，顺眼多了。',
  '小恐龙破壳那一下，看多少次都开心。',
  '攒钻石中，谁也别劝我花。',
  '恐龙饿了会冒泡泡，记得去喂哦。',
  '睡前安排个长工程，醒来正好完工。',
  '刚逛了几家公园，大家布置得真好看！',
  '新来的园长们，欢迎欢迎！',
  '泡杯茶，看恐龙散步，真舒服。',
  '我家的*今天胃口特别好！',
  '快来看看*，是不是很可爱？',
  '游客都说最喜欢*啦。',
  '给*洗了个澡，我全身都湿透了。',
  '*又在晒太阳了，叫都叫不动。',
  '猜猜*一顿能吃多少？',
  '今天和*合了一张影！',
  '*好像又长高了一点点。',
  '谁也养了*？来交流一下呀。',
  '*刚才冲我摇尾巴了！',
]

const toTheTribe = [
  '部落的伙伴们，大家好！',
  '今天的捐献别忘啦~',
  '一起加油，把科技升上去！',
  '有空互相串串门呀。',
  '咱们部落越来越热闹了。',
  '篝火生好了，快来烤红薯！',
  '需要帮忙加速的，喊一声就行。',
  '带*来给大家问个好！',
]

/** Nothing that still stands on the screen is said again. */
function chatter({ desk, now, chance }: Turn, speaker: Player, channel: ChatChannel, lines: readonly string[]) {
  const own = speaker.items.filter(({ model }) => isDinosaurModel(model))
  // The lookback is half the list: 18 messages for the 36 world lines, 4 for the 8 tribe lines.
  // Their own chatter thus leaves some starless lines fresh even for a speaker without dinosaurs.
  const lately = messagesAfter(desk, speaker, channel, 0).slice(-lines.length / 2)
  // A star was replaced when the line was said, so the pieces around it are looked for instead of
  // the whole.
  const isFresh = (line: string) => !lately.some(({ msg }) => line.split('*').every((part) => msg.includes(part)))
  const line = pick(
    chance,
    lines.filter((one) => isFresh(one) && (own.length > 0 || !one.includes('*'))),
  )
  // The function runs only if the line has a star, and then own isn't empty.
  say(
    desk,
    speaker,
    channel,
    line.replace('*', () => shareToken(pick(chance, own).model)),
    now,
  )
}

export const smallTalk: Habit[] = [
  {
    name: 'chatting',
    every: 3 * minute,
    most: 40,
    run: (turn) => turn.chance() < 0.25 && chatter(turn, turn.desk.find(pick(turn.chance, neighbourIds))!, ChatChannel.world, toTheWorld),
  },
  {
    name: 'chatting in the tribe',
    every: 10 * minute,
    // The turn is counted for the whole island, so it is used up even if the player who asks has
    // no tribe.
    run(turn) {
      const { desk, chance, player } = turn
      if (!player.union.id || chance() > 0.3) return
      const mates = desk.findAll(neighbourIds).filter(({ union }) => union.id === player.union.id)
      if (mates.length > 0) chatter(turn, pick(chance, mates), ChatChannel.tribe, toTheTribe)
    },
  },
  {
    name: 'completing all tasks',
    every: 10 * minute,
    // Without a "most", a long absence is made up for by one turn at the most.
    run({ desk, chance }) {
      const able = people.filter(({ level }) => level >= ConstForGame.Level_Task_Show)
      if (chance() < 0.2) cheerAllTasks(desk, desk.find(pick(chance, able).id)!)
    },
  },
]
