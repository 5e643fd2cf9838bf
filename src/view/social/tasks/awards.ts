import { formatNumber } from '../../../core/Utils'
import type { Component, Holder, Icon, TextField } from '../../../kit'
import type { ArenaTaskConfigVO, TaskConfigVO } from '../../../model/config'

/** What a task gives, as its popup and its row in the list show it. */

interface DailyAwardFields {
  m_icon_money: Icon
  m_award_money: TextField
  m_award_xp: TextField
}

export function showDailyAward(ui: DailyAwardFields, { award_coin, award_diamond, award_xp }: TaskConfigVO): void {
  ui.m_icon_money.url = award_coin ? 'ui://common/Hud_traveling_coin' : 'ui://common/Hud_traveling_gem'
  ui.m_award_money.text = award_coin || award_diamond
  ui.m_award_xp.text = award_xp
}

interface AwardPanels {
  createInstance(): Component & { m_icon: Icon; m_number: TextField }
}

/** One award stands in the middle of the holder, two on either side of it. */
export function showArenaAward(holder: Holder, Panel: AwardPanels, { award_skillTicket, award_food }: ArenaTaskConfigVO): void {
  const awards = [
    { url: 'ui://dinosaur/skillpoint', amount: award_skillTicket },
    { url: 'ui://common/Hud_Food', amount: award_food },
  ].filter(({ amount }) => amount)
  for (const old of [...holder.node.children]) old.destroy()
  for (const [i, { url, amount }] of awards.entries()) {
    const panel = Panel.createInstance()
    panel.m_icon.url = url
    panel.m_number.text = formatNumber(amount)
    const width = panel.m_icon.width + 5 + panel.m_number.textWidth
    holder.node.add(panel.move(awards.length === 1 ? -width / 2 : i ? 2 : -width - 2, 0).node)
  }
}
