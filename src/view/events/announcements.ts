/*
 * Shows the announcements of the configuration on a board with two pages, in rows that grow with
 * their content. Both lists are read when the script is constructed and filled once in `onEnable`;
 * after that the tabs merely switch between them. Opening the board marks the news as read and
 * raises an event, which the mediator passes on as a notification to hide the red dot.
 */
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { event } from '../../engine'
import type { List } from '../../kit'
import { type AnnouncementVO, GameConfigManager } from '../../model/config'
import { markNewsRead } from '../../model/readNews'
import type { UI_ActivityAnnouncementItem, UI_ActivityAnnouncementWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { HandingOnMediator } from './HandingOnMediator'

const hideRedDot = event('hideRedDot')
/** The height of a picture whose entry names none. */
const usualHeight = 30

/**
 * An entry without a picture may also carry the word "null" as its icon.
 */
const hasPicture = ({ icon }: AnnouncementVO) => Boolean(icon) && icon !== 'null'

/** The words, and below them the picture. */
function showEntry(row: UI_ActivityAnnouncementItem, entry: AnnouncementVO): void {
  const { m_description: words, m_icon: picture } = row
  words.text = entry.description ?? ''
  words.visible = Boolean(entry.description)
  picture.visible = hasPicture(entry)
  picture.url = picture.visible ? Global.ANNOUNCEMENT_BASE_URL + entry.icon : ''
  // Measured after the words were set above, as it depends on them. Words 40 high and a picture
  // without a height of its own make a row of 40 + 30 = 70; without the picture the row is 40.
  picture.y = words.visible ? words.textHeight : 0
  picture.height = entry.height || usualHeight
  row.height = picture.y + (picture.visible ? picture.height : 0)
}

/** The board with two tabs: today's activities, and standing news. It doesn't change while it is open. */
export class ActivityAnnouncementWinScript extends WindowBaseScript<UI_ActivityAnnouncementWin> {
  readonly windowName = 'ActivityAnnouncementWindow'
  private readonly activities = GameConfigManager.instance.getAnnouncementInfoByType(1)
  private readonly notices = GameConfigManager.instance.getAnnouncementInfoByType(2)

  override onEnable(): void {
    const { ui } = this
    ui.m_activity_tap.title = '活\n动'
    ui.m_system_tap.title = '系\n统'
    ui.m_activity_tap.onTap(this, this.turnTo, 0)
    ui.m_system_tap.onTap(this, this.turnTo, 1)
    this.bindClose(ui.m_close)
    this.fill(ui.m_actvity_list, this.activities)
    this.fill(ui.m_system_list, this.notices)
    this.turnTo(0)
    markNewsRead()
    this.raise(hideRedDot)
  }

  private fill(list: List, entries: readonly AnnouncementVO[]): void {
    list.isVirtual = true
    // Rows are drawn by index from `entries`, so the count must match the length of the same
    // array.
    list.drawRow(this, (i: number, row: UI_ActivityAnnouncementItem) => showEntry(row, entries[i]))
    list.count = entries.length
  }

  private turnTo(page: 0 | 1): void {
    const { ui } = this
    // A notice with neither words nor a picture doesn't count as news, while on the first page the
    // presence of an entry is enough.
    const hasNews = page ? this.notices.some((entry) => entry.description || hasPicture(entry)) : this.activities.length > 0
    ui.m_activity_tap.selected = page === 0
    ui.m_system_tap.selected = page === 1
    ui.m_boardCtl.selectedIndex = page
    ui.m_tipsCtl.selectedIndex = Number(hasNews)
    ui.m_scrollBar.follow([page ? ui.m_system_list : ui.m_actvity_list])
  }
}

export class ActivityAnnouncementWinMediator extends HandingOnMediator<ActivityAnnouncementWinScript> {
  /**
   * Going on to the next window doesn't depend on this hook: `HandingOnMediator` listens for that
   * in its constructor.
   */
  override onRegister(): void {
    this.hear(hideRedDot, () => this.sendNotification(NoteName.HIDE_ANNOUNCEMENT_REDDOT))
  }
}
