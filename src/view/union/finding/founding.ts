/*
 * Lets a player found a tribe with a name, a description and a sign. The inputs are gathered into
 * one wish, which first passes the platform's text check and then the rules here. Only a wish
 * without objection is raised as an event, and the mediator sends it to the server.
 */
import { showTip } from '../../../core/windows'
import { PlayerManager } from '../../../model/PlayerManager'
import { unionRules } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { Plat } from '../../../platform/Plat'
import type { UI_CreateUnionWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'
import { SignChoice } from '../SignChoice'

interface Founding {
  name: string
  intro: string
  icon: number
}

/**
 * Free only if both hold: the manager's flag is set and the player has reached the level.
 */
const costsFee = () => !UnionManager.instance.guildFreeCreate || PlayerManager.instance.level < unionRules.freeFrom

function objectionTo({ name, intro }: Founding): string | undefined {
  // The first objection found is the only one shown; undefined means there is none. The name is
  // measured without surrounding spaces, so "  ab " counts as two.
  if (costsFee() && PlayerManager.instance.diamond < unionRules.fee) return '钻石不足'
  if (name.trim().length < unionRules.shortestName) return '部落名称太短'
  if (!intro.trim()) return '部落说明不能为空'
}

export class UnionCreateWinScript extends WindowBaseScript<UI_CreateUnionWin> {
  readonly windowName = 'UnionCreateWin'
  private sign!: SignChoice

  init(): void {
    const { ui } = this
    const pages = [ui.m_ctl1, ui.m_arrowBtn.m_c1]
    this.sign = new SignChoice({ preview: ui.m_loader, list: ui.m_iconList, toggle: ui.m_arrowBtn, pages }, 0)
    Object.assign(ui.m_n6.m_name, {
      prompt: `${unionRules.shortestName}到${unionRules.longestName}个字`,
      maxLength: unionRules.longestName,
    })
    Object.assign(ui.m_n13.m_des, { prompt: '向大家介绍你的部落吧', maxLength: unionRules.longestIntro, wraps: true })
    ui.m_showDiamond.visible = costsFee()
    this.onGuardedTap(ui.m_createBtn, this.create)
    this.bindClose(ui.m_closeBtn)
  }

  private create(): void {
    // Taken before the wait, so typing during the check can't slip in text that wasn't checked.
    const wish = { name: this.ui.m_n6.m_name.text, intro: this.ui.m_n13.m_des.text, icon: this.sign.chosen }
    Plat.instance.sensitiveDetection([wish.name, wish.intro]).then(() => {
      // Judged after the wait, so the diamonds and the level are those of the moment of sending.
      const objection = objectionTo(wish)
      if (objection) showTip(objection)
      else this.raise(UnionEvent.CREATE_UNION, wish)
    }, showTip)
  }
}

export class UnionCreateWinMediator extends WindowMediator<UnionCreateWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.CREATE_UNION, (wish) => this.server.createUnion(wish))
  }
}
