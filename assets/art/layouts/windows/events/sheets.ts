/*
 * Fills `sheets` with sample states, so that the event windows can be drawn as they look in play.
 * Importing the module is enough: the calls to `sheet` run at once, and the helpers between them
 * turn a few plain values into a state. In a state, a key is the path of a part, such as
 * `getBtn.title`, and the empty key means the component itself. Where two spreads set the same key
 * the later one wins, so the order of the spreads matters.
 */
import { type Point, place } from '../../../svg'
import { type Change, draw, type State } from '../../draw'
import { standing } from '../../figures'
import type { Samples } from '../../show'
import { paint } from '../../skins'
import { pictures } from './pictures'

/** The windows of events in their states. */
export const sheets: Samples = {}
/**
 * The name is the key in `sheets`; a second call with the same name would silently replace the
 * first.
 */
const sheet = (name: string, component: string, state: State) => {
  sheets[name] = { component, state }
}

/** A button that can't be used just now, as the game greys it. */
const off = (component: string, title: string, [width, height]: Point): Change => ({
  picture: `<filter id="off"><feColorMatrix type="saturate" values="0"/></filter><g filter="url(#off)">${place(-width / 2, -height / 2, draw(component, [width, height], { title }))}</g>`,
})

/** Today's day: its ground multiplied by the game's colour. */
const tinted = (width: number, height: number) =>
  `<filter id="today" color-interpolation-filters="sRGB"><feColorMatrix values="0.74 0 0 0 0 0 0.81 0 0 0 0 0 0.22 0 0 0 0 0 1 0"/></filter><g filter="url(#today)">${place(-width / 2, -height / 2, paint({ skin: 'calendarDay' }, [width, height]))}</g>`

/**
 * The page picks the look of the day. Without a value the text is emptied, and without an icon the
 * icon part gets no change.
 */
type Day = readonly [page: number, value?: string, icon?: string]
/**
 * `today` counts from 1, like the names `day_1` to `day_7`, while the index `i` counts from 0.
 * Only the ground `n0` of today's cell is repainted; the entries spread in afterwards don't touch
 * that key.
 */
const week = (today: number, days: readonly Day[], button: string): State => ({
  description: '签到奖励会随着签到天数变多哦~',
  'getBtn.title': button,
  [`day_${today}.n0`]: { picture: tinted(114, 180) },
  ...Object.fromEntries(
    days.flatMap(([page, value = '', icon], i) => [
      [`day_${i + 1}`, { pages: { signItemCtl: page } }],
      [`day_${i + 1}.title`, `第${i + 1}天`],
      [`day_${i + 1}.value`, value],
      [`day_${i + 1}.value_2`, value],
      [`day_${i + 1}.icon`, { ...(icon && { icon }) }],
    ]),
  ),
})
/**
 * One entry for each of the seven days, in order. The entries on page 3 carry a name and a
 * picture, the others just a number.
 */
const first: Day[] = [
  [1, '100'],
  [2, '5'],
  [1, '300'],
  [3, '解锁三角龙', 'Sign_Triceratops'],
  [2, '10'],
  [1, '1000'],
  [3, '解锁霸王龙', 'Sign_T-Rex'],
]
/**
 * Puts the first `count` days on page 0 without a value. With 3, days one to three are taken and
 * day four still offers its Triceratops.
 */
const taken = (count: number): Day[] => first.map((day, i) => (i < count ? [0] : day))
sheet('sign-first', 'ActivityDailySignWin', week(1, first, '双倍领取'))
sheet('sign-fourth', 'ActivityDailySignWin', week(4, taken(3), '领取'))
// The greyed button is drawn as one picture with its words inside, so the live title is left
// empty.
sheet('sign-taken', 'ActivityDailySignWin', { ...week(5, taken(5), ''), getBtn: off('CommonBtn_1', '双倍领取', [210, 64]) })

/** News with its rows as high as their words and pictures. */
const news = (...rows: readonly (readonly [text: string, lines: number, height?: number])[]) =>
  rows.map(([text, lines, height = 0]) => {
    // A line of text counts as 35.4 high. One line with a picture of 210 makes a row of 245.4, the
    // picture starting at 35.4; with height 0 no icon is set. The number of lines is given by hand
    // and must change with the text.
    const upper = lines * 35.4
    return {
      size: [536, upper + height] as const,
      state: {
        description: { text, size: [536, upper] },
        icon: { at: [0, upper], size: [536, height], ...(height && { icon: 'invitation' }) },
      } as State,
    }
  })
/**
 * The tab of the open page stands on button page 3 and the other on 0. `more` comes last, so it
 * can replace anything set here.
 */
const board = (page: 0 | 1, filled: boolean, more: State): State => ({
  '': { pages: { boardCtl: page, tipsCtl: filled ? 1 : 0 } },
  activity_tap: { pages: { button: page ? 0 : 3 } },
  system_tap: { pages: { button: page ? 3 : 0 } },
  'activity_tap.title': '活\n动',
  'system_tap.title': '系\n统',
  ...more,
})
const festival = '签到周活动开始啦！连续签到七天，就能把霸王龙带回家。好友一起来，还有额外的惊喜等着你哦。'
const friends = '邀请好友来乐园，和他们一起照顾小恐龙吧！'
const update = '亲爱的饲养员们，新的恐龙已经来到乐园！孵化中心现在可以同时照看更多的蛋，快去看看你的恐龙宝宝吧。'
sheet('news', 'ActivityAnnouncementWin', board(0, true, { actvity_list: { items: news([festival, 3], [friends, 1, 210]) } }))
sheet(
  'news-system',
  'ActivityAnnouncementWin',
  board(1, true, { system_list: { items: news([update, 3], [friends, 1], [update, 3], [festival, 3]) } }),
)
sheet('news-none', 'ActivityAnnouncementWin', board(0, false, {}))

/** A pig with what it holds and can hold. */
const pig = (kind: 'coin' | 'gem', value: number, full: number): State => ({
  [`progress_${kind}.bar`]: { size: [Math.max(34, (330 * value) / full), 34], shown: value > 0 },
  [`${kind}ProgressValue`]: `${value}/${full}`,
  [`light_${kind}`]: value >= full,
  [`${kind}Btn`]: { pages: { statusCtl: value < full ? 0 : 1 } },
  [`${kind}Btn.txt_no_full`]: '未存满',
  [`${kind}Btn.txt_1`]: kind === 'coin' ? '领取' : '砸开',
})
// The coins are full: the bar is 330 wide, the light shows and the button turns to page 1. The
// gems at 36 of 100 get 118.8 and page 0. Small sums still get a bar 34 wide, as wide as it is
// high, and a sum of zero hides it. `full` is a divisor and must not be zero.
sheet('savings', 'ActivityPiggyBankWin', { ...pig('coin', 20000, 20000), ...pig('gem', 36, 100), leftTime: '活动剩余时间:23:59:59' })

sheet('chest', 'ActivityRandomDiamondWin', {
  title: '免费钻石宝箱',
  tips: '可随机获得5-50钻石',
  residue_degree: '本日剩余可领取次数：10次',
})
sheet('chest-won', 'ActivityRandomDiamondAwardDisplayWin', { title: '恭喜获得', value: '50' })
// Nothing multiplies here: 2560 is 128 times 20, so the three texts have to be changed together.
sheet('coins-more', 'CoinThrowWin2', { value: '128', mulValue: '2560', mul: '20倍' })
sheet('coins-short', 'ADFreeCoin', { value: '12800' })

/**
 * `icon` is a page number of `IconCtl`, not a picture's name. Leaving out `usable` greys the row's
 * button.
 */
type Row = readonly [icon: number, text: string, done: boolean, usable?: boolean]
/**
 * `daily` sets the page of the window and also of the button in every row. A row that is done but
 * not usable has had its award collected, so its grey button says so; one not yet done keeps the
 * usual word, greyed.
 */
const rows = (daily: 0 | 1, ...list: readonly Row[]): State => ({
  '': { pages: { shareCtl: daily } },
  list: {
    items: list.map(([page, descText, done, usable]) => ({
      state: {
        '': { pages: { IconCtl: page, SuccCtl: done ? 1 : 0, btnCtl: daily } },
        descText,
        'getAwardBtn.title': '领取',
        ...(!usable && { getAwardBtn: off('CommonBtn_1', done ? '已领取' : '领取', [156, 66]) }),
      },
    })),
  },
})
sheet(
  'invite-once',
  'ActivityInviteGiftWin',
  rows(
    0,
    [0, '邀请1位新好友，开放湖边的空地', true],
    [1, '邀请1位新好友，多一位饲养员帮忙建造', false],
    [0, '邀请1位新好友，开放森林里的空地', false],
    [2, '邀请1位新好友，获得钻石100', false],
  ),
)
// Shows the three cases side by side: collected, ready to collect, and not reached yet.
sheet(
  'invite-daily',
  'ActivityInviteGiftWin',
  rows(
    1,
    [1, '今天邀请1位新好友，饲养员多工作1天', true],
    [1, '今天邀请2位新好友，饲养员多工作2天', true, true],
    [1, '今天邀请3位新好友，饲养员多工作3天', false],
    [1, '今天邀请5位新好友，饲养员多工作7天', false],
  ),
)

/**
 * `double` moves two things together, the page of `refreshCtl` and the diamonds, 20 instead of 10.
 * The baby is joined on after the glade, because SVG paints later shapes on top.
 */
const baby = (double: boolean): State => ({
  '': { pages: { refreshCtl: double ? 0 : 1 } },
  title: '幼龙放生',
  description: '树林里目前稀缺该幼龙,放生该幼龙维持生态平衡(放生后幼龙消失，同时获得丰厚奖励)',
  dinoBg: { picture: place(-131, -125, pictures.forestGlade.picture, 0.625) + standing('baby', 'Triceratops', 1.5, [0, 50]).picture },
  dinoName: '三角龙\n 1/1',
  award_diamond: double ? '20' : '10',
  award_exp: '1200',
  'confirm.title': '放生',
  'refreshBtn.title': '刷新',
})
sheet('release', 'ActivityFreeDinoWin', baby(true))
// The name and the button follow the spread, so they replace the ones from `baby`: none of the one
// needed dinosaur is there, and the button is grey.
sheet('release-waiting', 'ActivityFreeDinoWin', {
  ...baby(false),
  dinoName: '三角龙\n 0/1',
  confirm: off('CommonBtn_1', '放生', [168, 64]),
})
sheet('entry', 'ActivityWxAwardWin', {
  'displayPanel.title': '第二步',
  'displayPanel.list': { items: [{ state: { icon: { icon: 'wx_award_2' } } }] },
})
sheet('service', 'ActivityCustomerServiceRewardWin', {
  title: '客服有礼',
  context: '成功领取：',
  context_gem: '钻石 X50',
  context_coin: '金币 X10000',
  context_food: '食物 X2000',
  'sure.title': '确定',
})
