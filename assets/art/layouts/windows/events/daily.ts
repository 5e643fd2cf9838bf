/*
 * Lays out the sign-in calendar of seven days and the window of announcements. Both keep their
 * variants on one spot and choose between them by controller pages: a day by the kind of its
 * prize, the news by the chosen board and by whether there is something to read. The lists and
 * days refer to their item layouts by name.
 */
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, use, white, words } from '../../parts'
import { cross } from '../frame'
import { framed, host } from './parts'

/** What opens every day: the calendar and the news. */

const days = [0, 1, 2, 3, 4, 5, 6]
/**
 * The numbers are the pages of `signItemCtl`, so they have to agree with whatever sets that
 * controller. A day that has been collected is a page of its own and replaces the prize.
 */
const prize = { taken: 0, coins: 1, diamonds: 2, goods: 3 }
/**
 * Takes one page or several. The halo, for example, is there for the three kinds of prize but not
 * for a collected day.
 */
const won = (kind: number | readonly number[]) => ({ on: { signItemCtl: kind } })

/**
 * Both conditions must hold: the board is chosen and `tipsCtl` is 1. On page 0 the lists and their
 * scroll bar give way to the hatching picture and the line that there is no news. A list covers 64
 * to 480 in height, the same as the scroll bar beside it, so move them together.
 */
const list = (name: string, page: number) =>
  child(name, { list: 'ActivityAnnouncementItem', flow: 'down', gap: 36 }, [338, 64], [536, 416], {
    anchor: corner,
    on: { boardCtl: page, tipsCtl: 1 },
  })

/**
 * Days stand at x = 80, 200 and so on to 800; at 114 wide they leave 6 between them and 23 at
 * either side of the window. A negative size with `stretch` is what is taken off the parent:
 * `prizeGround` measures 114 - 16 = 98 by 180 - 56 = 124. The tabs have four button pages, 0 and 2
 * for the plain look, 1 and 3 for the chosen one.
 */
export const daily: Record<string, Layout> = {
  ActivityDailySignWin: {
    size: [880, 584],
    children: [
      child('n0', { skin: 'calendarLeaves' }, [0, 240], [880, 344], { anchor: corner }),
      child('n1', icon('calendarHeader'), [440, 127], [880, 255]),
      child('title', white('每日签到', 46), [440, 80], [420, 62]),
      child('description', white('', 22), [440, 121], [520, 32]),
      ...days.map((day) => child(`day_${day + 1}`, use('ActivityDailySignItem'), [80 + day * 120, 358], [114, 180])),
      child('getBtn', use('CommonBtn_1'), [440, 504], [210, 64], { scale: 1.25 }),
      child('close', use('CloseBtn'), [858, 44], [68, 74]),
    ],
  },
  /** The game colours the ground of today's day. A building's picture stands on `icon`'s upper left corner. */
  ActivityDailySignItem: {
    size: [114, 180],
    controllers: ['signItemCtl'],
    children: [
      filling('n0', { skin: 'calendarDay' }),
      child('n6', { skin: 'prizeGround' }, [8, 42], [-16, -56], { anchor: corner, stretch: [1, 1] }),
      child('n1', { skin: 'halo' }, [57, 90], [88, 88], won([prize.coins, prize.diamonds, prize.goods])),
      child('n2', icon('coinHeap'), [57, 90], [80, 66], won(prize.coins)),
      child('n3', icon('gemHeap'), [57, 90], [80, 66], won(prize.diamonds)),
      child('n4', icon('pawStamp'), [57, 94], [88, 88], won(prize.taken)),
      child('icon', empty, [8, 46], [98, 86], { anchor: corner, ...won(prize.goods) }),
      child('title', words('', 23), [57, 24], [96, 30]),
      child('value', white('', 27), [57, 148], [96, 34], won([prize.coins, prize.diamonds])),
      child('value_2', words('', 18), [57, 149], [106, 28], won(prize.goods)),
      child('n5', words('已领取', 20, 'green'), [57, 150], [96, 28], won(prize.taken)),
    ],
  },
  ActivityAnnouncementWin: framed(
    [940, 540],
    '公告',
    [
      ...host('newsHerald', '乐园新鲜事，\n快来看看吧！'),
      child('activity_tap', use('ActivityAnnouncementTapBtn'), [282, 138], [84, 132]),
      child('system_tap', use('ActivityAnnouncementTapBtn'), [282, 282], [84, 132]),
      child('n4', { skin: 'card' }, [314, 42], [592, 468], { anchor: corner }),
      list('actvity_list', 0),
      list('system_list', 1),
      child('scrollBar', use('announcementScrollBar'), [884, 272], [18, 416], { on: { tipsCtl: 1 } }),
      child('n5', icon('hatch'), [610, 226], [150, 150], { on: { tipsCtl: 0 } }),
      child('tips', words('暂时没有新消息哦~', 28), [610, 340], [480, 44], { on: { tipsCtl: 0 } }),
      cross(),
    ],
    { controllers: ['boardCtl', 'tipsCtl'] },
  ),
  ActivityAnnouncementTapBtn: button(
    [84, 132],
    [
      filling('n0', { skin: 'sideTab' }, 0, { on: { button: [0, 2] } }),
      filling('n1', { skin: 'sideTab', chosen: true }, 0, { on: { button: [1, 3] } }),
      child('title', white('', 31), [44, 64], [50, 92]),
    ],
  ),
  /** The game stacks words and picture and makes the row as high as both. */
  ActivityAnnouncementItem: {
    size: [536, 60],
    children: [
      child('n0', { skin: 'trackLine' }, [0, 18], [0, 24], { anchor: [0, 0.5], pin: [0, 1], stretch: [1, 0] }),
      child('description', { ...words('', 26, 'brown', 'left'), autoSize: 'height' }, corner, [0, 36], { anchor: corner, stretch: [1, 0] }),
      child('icon', empty, corner, [0, 30], { anchor: corner, stretch: [1, 0] }),
    ],
  },
  /** It goes with the list that shows; its grip keeps its size. */
  announcementScrollBar: {
    size: [18, 416],
    children: [
      filling('n0', { skin: 'scrollTrack' }),
      filling('bar', empty),
      child('grip', use('announcementScrollBar_grip'), corner, [18, 120], { anchor: corner }),
    ],
  },
  announcementScrollBar_grip: button([18, 120], [filling('n0', { skin: 'scrollThumb' })], { reach: [23, 0] }),
}
