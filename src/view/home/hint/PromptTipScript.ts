import { clock, Script } from '../../../engine'
import { dueHint } from '../../../model/hints'
import type { UI_HomePanel_right } from '../../../ui'

const stay = 10_000

/** The bubble beside the hint button: it tells for a while what the current hint is about. */
export class PromptTipScript extends Script {
  private panel?: UI_HomePanel_right

  /** Without a current hint there is nothing to tell. */
  show(panel: UI_HomePanel_right): void {
    const hint = dueHint()
    if (!hint || panel.disposed) return
    this.panel = panel
    const { m_tipWin, m_ScaleIn, m_ScaleOut } = panel
    m_ScaleIn.stop()
    m_ScaleOut.play()
    m_tipWin.visible = true
    m_tipWin.m_t0.play()
    m_tipWin.m_n1.text = hint.prom
    m_tipWin.onTap(this, this.hide)
    clock.once(stay, this, this.hide)
  }

  hide(): void {
    clock.clear(this, this.hide)
    if (!this.panel) return
    const { m_tipWin, m_ScaleIn, m_ScaleOut } = this.panel
    m_tipWin.offTap(this, this.hide)
    m_ScaleOut.stop()
    m_ScaleIn.play(() => {
      m_tipWin.m_t0.stop()
      m_tipWin.visible = false
    })
  }

  override onDestroy(): void {
    clock.clearAll(this)
  }
}
