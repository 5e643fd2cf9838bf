/*
 * Draws a week of the sign-in calendar and claims today's award, doubled by a video where that is
 * possible. The window asks for its data when it opens, and the reply fills the day slots and sets
 * up the button. The button passes on whether doubling was offered, and the mediator then either
 * plays the video first or claims at once.
 */
import { afterVideo } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { getTileUrlByFilename } from '../../core/Utils'
import { type DailySignConfigVO, GameConfigManager } from '../../model/config'
import { SignInAward } from '../../model/rules'
import type { DailySignWeek } from '../../model/vo'
import type { UI_ActivityDailySignItem, UI_ActivityDailySignWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { ActivityViewEvent } from './ActivityViewEvent'
import { HandingOnMediator } from './HandingOnMediator'

const todayColour = '#BDCF39'
/** The other pages of a day are its kinds of award. */
const takenPage = 0
/** The kind of claim that needs no share. */
const plainClaim = 1

/** The dinosaurs that the calendar has pictures of, by model. */
const portraits: Partial<Record<number, [picture: string, name: string]>> = {
  40004: ['Sign_Triceratops', '三角龙'],
  40028: ['Sign_Tapejara', '古神翼龙'],
  40003: ['Sign_T-Rex', '霸王龙'],
}

/**
 * Fills the slot of a day that unlocks something. A listed portrait brings its own picture and
 * name; other models use the name from the configuration. If the model also has a building entry,
 * the building's tile replaces the portrait. Goods without a model leave the slot untouched.
 */
function showGoods({ m_icon: icon, m_value_2: words, m_n0: ground }: UI_ActivityDailySignItem, goodsId: number): void {
  const config = GameConfigManager.instance
  const model = config.getModelOfGoods(goodsId)
  if (!model) return
  const [portrait, name = model.name] = portraits[model.id] ?? []
  words.text = `解锁${name}`
  if (portrait) icon.url = `ui://activity/${portrait}`
  const building = config.getBuildingInfoById(model.id)
  if (!building) return
  // A tall building would stand on its name.
  const scale = Math.min(0.7, icon.height / building.height)
  // The scale is worked out from the icon's height before this line changes it. With an icon 70
  // high, a building of 200 gets 0.35, while one of 80 would fit at 0.875 but is held to 0.7. The
  // move below needs the new width for centring.
  icon.resize(scale * building.width, scale * building.height)
  icon.move((ground.width - icon.width - building.offsetX) / 2 + 3, icon.y + building.offsetY / 2)
  icon.url = getTileUrlByFilename(building.iconUrl)
}

function showDay(slot: UI_ActivityDailySignItem, { type, value }: DailySignConfigVO, isTaken: boolean): void {
  // The award's type serves as the page number, so the pages of the slot must keep the order of
  // the types.
  slot.m_signItemCtl.selectedIndex = isTaken ? takenPage : type
  if (type === SignInAward.unlock) showGoods(slot, value)
  else slot.m_value.text = value
}

/** A week of the calendar, with today's award to take. */
export class DailySignWinScript extends WindowBaseScript<UI_ActivityDailySignWin> {
  readonly windowName = 'DailySignWindow'

  init(): void {
    this.ui.m_description.text = '签到奖励会随着签到天数变多哦~'
    this.bindClose(this.ui.m_close)
    this.raise(ActivityViewEvent.GetWinData)
  }

  initWithData({ id: lastTaken, state: isTaken, model: days }: DailySignWeek): void {
    const { ui } = this
    // With lastTaken 3, today is day 4 while its award is open and day 3 once it is taken. If the
    // week holds no such id, no slot is coloured.
    const today = days.find(({ id }) => id === (isTaken ? lastTaken : lastTaken + 1))
    const slots = [ui.m_day_1, ui.m_day_2, ui.m_day_3, ui.m_day_4, ui.m_day_5, ui.m_day_6, ui.m_day_7]
    for (const [i, day] of days.entries()) {
      // Slots go by position and not by id, so a week with ids 8 to 14 still fills the seven slots
      // as days 1 to 7. A longer list would run out of slots.
      slots[i].m_title.text = `第${i + 1}天`
      if (day === today) slots[i].m_n0.colour = todayColour
      showDay(slots[i], day, day.id <= lastTaken)
    }
    // An unlock cannot be doubled, so on such a day the button offers the plain claim even where
    // videos are available.
    const canDouble = PlatConfig.CanWatchAD && today?.type !== SignInAward.unlock
    ui.m_getBtn.title = canDouble ? '双倍领取' : '领取'
    ui.m_getBtn.enabled = !isTaken
    this.onGuardedTap(ui.m_getBtn, () => this.raise(ActivityViewEvent.GetDailySignAward, canDouble))
  }
}

export class DailySignWinMediator extends HandingOnMediator<DailySignWinScript> {
  override onRegister(): void {
    this.hear(ActivityViewEvent.GetWinData, () => this.sendNotification(NoteName.GET_DAILY_SIGN_WIN_DATA))
    this.hear(ActivityViewEvent.GetDailySignAward, this.getAward)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_DAILY_SIGN_WIN_DATA_OK]: (week) => this.view.initWithData(week) }
  }

  private getAward(double: boolean): void {
    // Returns a function instead of sending, so that it can wait for the end of a video; the plain
    // route has to call the result itself.
    const claim = (isDouble: boolean) => () => this.sendNotification(NoteName.DAILY_SIGN_GET_AWARD, [isDouble, plainClaim])
    // A skipped video still brings the award, only without the doubling.
    if (double) afterVideo('双倍领取登录奖励', claim(true), { skipped: claim(false) })
    else claim(false)()
  }
}
