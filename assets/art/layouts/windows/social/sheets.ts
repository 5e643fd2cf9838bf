/*
 * Fills one shared record, `sheets`, while the module loads: each call of `sheet` or `step` below
 * stores an entry under its name, so a second use of a name would replace the first. A plain entry
 * holds a component, the state to show it in and perhaps a stage size. A `step` entry also has a
 * function that draws the dialog over the park and the home screen once it is given a stage.
 */
import { buildings } from '../../../buildings'
import { at } from '../../../iso'
import { type Point, path, place } from '../../../svg'
import { draw, type State } from '../../draw'
import { standing } from '../../figures'
import { own } from '../../park'
import type { Samples } from '../../show'
import { chat, hud } from '../../states'
import { awards, socialWindow, taskWindow } from './samples'

/** The windows of this folder in their states. */
export const sheets: Samples = {}
const sheet = (name: string, component: string, state: State, stage?: Point) => {
  sheets[name] = { component, state, stage }
}

/** A step of the first visit: the dialog, an arrow above a target, and darkness around it. */
interface Step {
  title: string
  text: string
  /**
   * Upper left corner of the dialog; if it is left out, the dialog stands 4 from the left and
   * starts 262 above the stage's lower edge.
   */
  dialog?: Point
  /**
   * The arrow and the hole in the darkness both come from this box. The hole's corners take 20 on
   * each side, so a box under 40 wide or high would make its outline cross itself.
   */
  target: readonly [x: number, y: number, width: number, height: number]
  dark?: boolean
  panel?: readonly [width: number, font: number]
  page?: number
}

function step(name: string, { title, text, target: [x, y, width, height], dark, panel = [365, 24], page = 0, ...rest }: Step) {
  const state: State = {
    '': { pages: { AvatarCtl: page } },
    contentPanel: { size: [panel[0], 152] },
    'contentPanel.titileText': title,
    'contentPanel.contentText': { text, font: panel[1] },
  }
  const [r, right, low] = [20, x + width, y + height]
  // Runs down the left side, along the bottom and up the right, against the direction of the outer
  // rectangle in `night`. With SVG's usual nonzero fill the two cancel out, so the target stays
  // clear; turned the other way round, it would be dark too.
  const hole = `M${x + r} ${y}Q${x} ${y} ${x} ${y + r}V${low - r}Q${x} ${low} ${x + r} ${low}H${right - r}Q${right} ${low} ${right} ${low - r}V${y + r}Q${right} ${y} ${right - r} ${y}Z`
  const night = ([w, h]: Point) =>
    path(`M0 0H${w}V${h}H0Z${hole}`, { fill: '#2b1a0c', opacity: 0.55 }) + draw('GuideMask', [w, h], { n0: false })
  // The two `false` entries stand after the spreads so that they win over equal keys from `hud()`
  // and `chat(false)`.
  const home: State = { ...hud(), ...chat(false), 'panel_bottom.chat': false, 'panel_left.actvityBtnPanel': false }
  sheets[name] = {
    component: 'GuildeDialog',
    state,
    // Later parts are painted over earlier ones, so arrow and dialog stay bright above the
    // darkness. For `guide-first` the arrow starts at x 1082 + 50 - 48 = 1084 and y 624 - 108 =
    // 516, which centres a picture 96 wide above the target.
    picture: (stage) =>
      own(stage) +
      draw('HomeScene', stage, home) +
      (dark ? night(stage) : '') +
      place(x + width / 2 - 48, y - 108, draw('GuideArrow')) +
      place(...(rest.dialog ?? ([4, stage[1] - 262] as const)), draw('GuildeDialog', undefined, state)),
  }
}

step('guide-first', { title: '第一只恐龙', text: '为梁龙建造一个家！', target: [1082, 624, 100, 120], dark: true })
step('guide-egg', { title: '生产', text: '小窝已经建造好啦！  梁龙想在这里生一个龙蛋！', target: [640, 300, 150, 100] })
step('guide-long', {
  title: '释放技能',
  text: '梁龙释放了技能—吃草,为自己补满生命值.\n每只恐龙的技能都不同，一定要合理搭配你的阵容！',
  panel: [550, 20],
  page: 1,
  target: [640, 300, 150, 100],
})

sheet('welcome', 'WelcomeWin', {
  title: '欢迎',
  content: '远方的朋友，你好！我是这里的酋长。这是我的女儿爱莎，她会帮你建造一座属于你自己的恐龙乐园！',
})
const { cells, picture } = buildings.diningRoom
// Subtracting the screen height of the ground point (`cells / 2`, `cells / 2`) and adding 50 puts
// that point at y 50, however many cells the building takes.
sheet('hint-building', 'PromptWin', {
  title: '餐厅',
  des: '肚子的咕咕声已经盖过音乐了。开饭吧！',
  loader: { picture: place(0, -at(cells / 2, cells / 2)[1] + 50, picture) },
})
sheet('hint-date', 'PromptWin2', {
  title: '第一次约会',
  des: '梁龙和原角龙约好了看夕阳。会有什么惊喜呢？',
  pos1: standing('info', 'Diplodocus', -1),
  pos2: standing('info', 'Protoceratops'),
})
sheet('hint-lost', 'PromptWin3', {
  title: '迷路的小恐龙',
  des: '盖好救助中心，就会有迷路的小恐龙找上门。看见东张西望的小家伙，轻轻点一下！',
  loader: { icon: 'hint_stray' },
})
sheet('hint-large', 'PromptWin4', { title: '腕龙', des: '它早就看见你的公园了，毕竟脖子那么长。', pos: standing('info', 'Brachiosaurus') })
sheet(
  'hint-dinosaur',
  'PromptWin4',
  { title: '剑龙', des: '它在门口晒了一上午太阳，就等你开门。', pos: standing('info', 'Stegosaurus') },
  [1334, 620],
)

sheet('tasks', 'TaskWin', taskWindow(0))
sheet('tasks-arena', 'TaskWin', taskWindow(1), [1334, 620])
sheet('task-done', 'TaskAchieveWin', { taskContent: '拜访2位好友的公园', award_money: '1000', award_xp: '30' })
sheet('task-done-arena', 'ArenaTaskAchieveWin', {
  taskContent: '在竞技场挑战5次',
  node: awards('TaskAwardDetailBigPanel', ['ticket', '2'], ['fightFood', '10']),
})
sheet('task-tip', 'TaskTipWin', {
  title: '迷路的小恐龙',
  des: '盖好救助中心，就会有迷路的小恐龙找上门。看见东张西望的小家伙，轻轻点一下！',
})

for (const page of [1, 2, 3, 4, 5] as const) sheet(`friends-${page}`, 'SocialWin', socialWindow(page), page === 2 ? [1334, 620] : undefined)
sheet('friends-none', 'SocialWin', socialWindow(2, true))
