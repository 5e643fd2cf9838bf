/*
 * Lays out the player's own tribe: the main window with its member list, a log that lies hidden
 * over it, a window for dealing with one member, and one for giving a job. The job cards, their
 * frames and their check marks all come from the list `jobs`, so that a card and its marks share
 * one position. Names tie the layouts together, as in `TribeJob1Btn`, which is both used and
 * created from the same index.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout, type Look } from '../../model'
import { button, child, empty, filling, from, holding, icon, says, use, white, words } from '../../parts'
import { title } from '../frame'
import { close, deco, heldCard, numbered, panel, text, windowed } from './parts'

/** The own tribe: who belongs to it, what happened, and what can be done with a member. */

const row: Point = [640, 96]
/**
 * The order is a rule for everything built from the index: the first job has the card
 * `TribeJob1Btn`, the child `n2` and page 1 of `c1`. Adding or moving a job shifts these for all
 * that follow.
 */
const jobs = ['酋长', '大祭司', '祭祀', '成员']
/**
 * Paired with `jobs` by position, so both lists need the same length; a job without a mark would
 * pass `undefined` to `icon`.
 */
const marks = ['diamondCrown', 'crown', 'honour', 'friends']

/** A button for what is done with somebody else. */
const act = (name: string, component: string, at: Point): Child => child(name, use(component), at, [190, 68], { on: { c1: 0 } })

/** A job to choose; the window draws a golden frame around the chosen one. */
const jobCard = (i: number): Layout =>
  button(
    [150, 176],
    [...heldCard, child('n2', icon(marks[i]), [75, 70], [88, 88]), child('title', words(jobs[i], 27), [75, 138], [130, 38])],
  )
/**
 * Gives the middle of a card: x is 128, 296, 464 and 632, centred on 380, half of the window's
 * width. Cards 150 wide leave gaps of 18.
 */
const jobAt = (i: number): Point => [128 + i * 168, 230]
/**
 * `by` shifts the mark from the middle of the card: [56, -72] puts the first check at (184, 158),
 * near the upper right corner. The page is `i + 1`, so page 0 marks no job.
 */
const onJob = (look: Look, i: number, by: Point, size: Point) =>
  deco(look, [jobAt(i)[0] + by[0], jobAt(i)[1] + by[1]], size, { on: { c1: i + 1 } })

/**
 * In `UnionOpratWin`, `c1` at 0 shows the four buttons made by `act`, and 1 puts `leaveBtn` in
 * their place. In `AppointmentWin` frames and checks come after the cards, so they lie on top; a
 * frame of 154 by 178 reaches just past its card. The member list is as wide as a row, and four
 * rows with their gaps take 402 of its 420. The cards are added at the end, under the names that
 * `AppointmentWin` uses.
 */
export const members: Record<string, Layout> = {
  SelfUnionInfoWin: {
    size: [1060, 600],
    children: [filling('n0', use('UnionInfoPanel')), filling('n1', use('DailyRecordPanel'), 0, { hidden: true })],
  },
  UnionInfoPanel: {
    size: [1060, 600],
    children: numbered(14, [
      panel,
      title('我的部落', ''),
      deco({ skin: 'sunk' }, [698, 334], [664, 440]),
      deco({ skin: 'tribeField' }, [194, 408], [308, 120]),
      child('icon', empty, [100, 166], [124, 124]),
      text('name', '', [172, 152], 178, 29),
      child('changeNameBtn', use('TribeEditBtn'), [150, 206], [64, 70]),
      from('info', words('酋长 {chief=}\n等级 {level=1}级\n人数 {num=1}/{total=32}', 23, 'brown', 'left'), [46, 244], [300, 96]),
      child('dailyRecordBtn', use('TribeLogBtn'), [114, 516], [146, 68]),
      child('manageBtn', use('TribeManageBtn'), [274, 516], [146, 68]),
      from('memberList', { list: 'MemberInfoListItem', flow: 'down', gap: 6 }, [378, 124], [row[0], 420]),
      from('declaration', words('', 22, 'brown', 'left'), [56, 354], [276, 108]),
      close(),
      child('desBtn', use('TribeHelpBtn'), [46, 62], [64, 70]),
    ]),
  },
  MemberInfoListItem: {
    size: row,
    reach: corner,
    children: [
      filling('ground1', { skin: 'tribePerson' }),
      filling('ground2', { skin: 'tribePersonWarm' }),
      text('name', '', [108, 30], 300, 26),
      child('icon', empty, [50, 46], [68, 68]),
      text('level', '', [108, 66], 90, 22, 'green'),
      text('job', '', [204, 66], 110, 24),
      from('donate', words('', 21, 'brown', 'left'), [420, 12], [210, 68]),
    ],
  },
  /** It opens over the tribe's window; its lines are as long as the game measures them: 360 wide, 24 high. */
  DailyRecordPanel: {
    size: [1060, 600],
    children: [
      filling('n0', { skin: 'glass' }, 700),
      from('n1', use('NarrowFrame'), [310, 38], [440, 562]),
      child('n2', white('部落日志', 36), [530, 34], [300, 48]),
      from('logList', { list: 'LogListItem', flow: 'down', gap: 4 }, [346, 104], [376, 450]),
      child('n4', use('CloseBtn'), [724, 62], [68, 74]),
    ],
  },
  LogListItem: { size: [376, 28], children: [holding('markup', from('n1', words('', 18, 'brown', 'left'), [2, 2], [360, 24]))] },
  DailyRecordItem: { size: [376, 28], children: [holding('markup', filling('content', words('', 20, 'brown', 'left')))] },
  UnionOpratWin: windowed(
    [560, 470],
    '部落成员',
    3,
    [
      act('outBtn', 'TribeKickBtn', [390, 380]),
      act('appointmentBtn', 'TribeAppointBtn', [170, 380]),
      act('addFriendBtn', 'TribeFriendBtn', [390, 298]),
      act('visitBtn', 'TribeVisitBtn', [170, 298]),
      deco({ skin: 'frame' }, [140, 174], [132, 138]),
      from('des', words('{nickname=}\n等级 {level=1}\n{job=}', 27, 'brown', 'left'), [234, 112], [280, 124]),
      child('loader', empty, [140, 171], [108, 108]),
      close(),
      child('leaveBtn', says('CommonBtn_2', '离开部落'), [280, 338], [220, 68], { on: { c1: 1 } }),
    ],
    { controllers: ['c1'] },
  ),
  AppointmentWin: windowed(
    [760, 470],
    '任命职位',
    15,
    [
      ...jobs.map((_, i) => child(`n${i + 2}`, use(`TribeJob${i + 1}Btn`), jobAt(i), [150, 176])),
      ...jobs.map((_, i) => onJob({ skin: 'tribeFrame' }, i, corner, [154, 178])),
      ...jobs.map((_, i) => onJob(icon('check'), i, [56, -72], [56, 56])),
      child('okBtn', says('CommonBtn_1', '任命'), [380, 384], [220, 72]),
      close('n20'),
    ],
    { controllers: ['c1'] },
  ),
  ...Object.fromEntries(jobs.map((_, i) => [`TribeJob${i + 1}Btn`, jobCard(i)])),
}
