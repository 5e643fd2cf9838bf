import { getStringLength } from '../../../core/names'
import { ChatChannel } from '../../../model/rules'
import type { UI_HomeChatAddFriendButtonPanel, UI_HomePanel_Chat } from '../../../ui/home'

/** Where the parts of the chat panel stand. It grows upwards from the lower edge of the screen. */

const height_top = 42
const height_input_normal = 40
const height_list_closed = 105
const height_list_opened = 338
const height_extra = 5
const componentDis = 3
const tab_width_selected = 105
const tab_width_unselected = 68
/** With more lines of input the panel would leave a flat screen. */
const mostLines = 7

export function setPanelSize(ui: UI_HomePanel_Chat, isOpen: boolean): void {
  const listHeight = isOpen ? height_list_opened : height_list_closed
  ui.height = height_top + listHeight + (isOpen ? componentDis + ui.m_inputPanel.height : height_extra)
  ui.m_world_list.height = ui.m_union_list.height = listHeight
  ui.m_openBtn.visible = !isOpen
  ui.m_stausCtl.selectedIndex = isOpen ? 0 : 1
}

/** As high as what is written in it needs. */
export function sizeInputLine({ m_inputPanel: line }: UI_HomePanel_Chat): void {
  const label = line.m_inputLabel
  const lines = Math.min(mostLines, Math.ceil(getStringLength(label.text) / 38))
  label.height = lines ? 36 * lines : 33
  line.height = lines ? label.height + 10 : height_input_normal
}

export function showChannel(ui: UI_HomePanel_Chat, channel: ChatChannel): void {
  const isWorld = channel === ChatChannel.world
  ui.m_channelCtl.selectedIndex = isWorld ? 0 : 1
  Object.assign(ui.m_tab_world, { selected: isWorld, width: isWorld ? tab_width_selected : tab_width_unselected, x: isWorld ? 77 : 56 })
  Object.assign(ui.m_tab_union, { selected: !isWorld, width: isWorld ? tab_width_unselected : tab_width_selected, x: isWorld ? 168 : 150 })
}

/** A friend can be visited; a stranger can also be asked. */
export function placeNameButtons({ m_visitBtn, m_addFriendBtn, width, height }: UI_HomeChatAddFriendButtonPanel, isFriend: boolean): void {
  const beside = 125 / 2 + 15
  m_visitBtn.move(width / 2 - (isFriend ? 0 : beside), height - 45)
  m_addFriendBtn.move(width / 2 + beside, height - 45).visible = !isFriend
}
