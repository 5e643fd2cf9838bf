import { clock } from '../../../engine'
import type { Component, Transition } from '../../../kit'
import type { UI_HomeScene } from '../../../ui/home'
import { ButtonChangeActionType, ButtonChangeType } from '../modes'

export type FollowUp = () => void

/** Something that a mode brings into view. The follow-up runs when it has come or gone, at once if it is so already. */
export interface Showable {
  show(then?: FollowUp): void
  hide(then?: FollowUp): void
}

/** For a moment a tap there is still meant for what stood in its place. */
function reveal(panel: Component): void {
  panel.visible = true
  panel.node.cameAt = clock.time
}

/** A panel at an edge of the screen that slides in and out. */
export class Panel implements Showable {
  constructor(
    protected readonly ui: Component,
    private readonly moveIn: Transition,
    private readonly moveOut: Transition,
    /** In view, or on its way there. */
    public isIn: boolean,
  ) {
    if (!isIn) this.putAway()
  }

  get isMoving(): boolean {
    return this.moveIn.playing || this.moveOut.playing
  }

  show(then?: FollowUp): void {
    if (this.isIn) {
      then?.()
      return
    }
    this.isIn = this.ui.node.enabled = true
    this.bring()
    this.moveIn.play(then)
  }

  hide(then?: FollowUp): void {
    if (!this.isIn) {
      then?.()
      return
    }
    // Its buttons belong to the mode that has ended, but what lies behind isn't meant either.
    this.isIn = this.ui.node.enabled = false
    this.moveOut.play(() => {
      this.putAway()
      then?.()
    })
  }

  /** Ends a slide where it was going, without its follow-up. */
  stop(): void {
    if (this.moveOut.playing) this.putAway()
    this.moveIn.stop()
    this.moveOut.stop()
  }

  protected bring(): void {
    reveal(this.ui)
  }

  protected putAway(): void {
    this.ui.visible = false
  }
}

/** One of the panels that take turns at the lower edge. It is off the screen while it is away, and reports when it has come or gone. */
class BottomPanel extends Panel {
  constructor(
    private readonly screen: Component,
    private readonly report: (action: ButtonChangeActionType) => void,
    /** What slides with it elsewhere, and isn't drawn either while it is away. */
    private readonly companions: readonly Component[],
    ...[ui, moveIn, moveOut, isIn]: ConstructorParameters<typeof Panel>
  ) {
    // It can be put away only once it knows its companions.
    super(ui, moveIn, moveOut, true)
    // While it slides, a tap on a button's place would reach the park and end the selection.
    ui.node.swing = {
      x: 0,
      get y() {
        return ui.node.y + ui.height - screen.height
      },
    }
    // Behind the tools it would take another item into the edit.
    for (const one of companions)
      one.node.swing = {
        get x() {
          return one.x - screen.width
        },
        y: 0,
      }
    this.isIn = isIn
    if (!isIn) this.putAway()
  }

  override show(then?: FollowUp): void {
    super.show(this.reporting(ButtonChangeActionType.show, then))
  }

  override hide(then?: FollowUp): void {
    super.hide(this.reporting(ButtonChangeActionType.hide, then))
  }

  protected override bring(): void {
    this.screen.add(this.ui)
    for (const one of [this.ui, ...this.companions]) reveal(one)
  }

  protected override putAway(): void {
    this.ui.removeSelf()
    for (const one of this.companions) one.visible = false
  }

  private reporting(action: ButtonChangeActionType, then?: FollowUp): FollowUp {
    return () => {
      this.report(action)
      then?.()
    }
  }
}

/** A panel that comes and goes without a slide. */
function switched(ui: Component): Showable {
  return {
    show(then) {
      if (!ui.visible) reveal(ui)
      then?.()
    },
    hide(then) {
      ui.visible = false
      then?.()
    },
  }
}

/** The panels of the home screen, as they stand in the normal mode. A friend's park has its own bar in place of the others. */
export class Panels {
  readonly top: Panel
  readonly social: Panel
  readonly task: Panel
  readonly menu: Panel
  readonly selection: Panel
  /** Confirm and cancel; the tools at the right edge move with it. */
  readonly confirm: Panel
  readonly miniGame: Showable
  readonly visit: Showable

  constructor(ui: UI_HomeScene, inOthersHome: boolean, report: (type: ButtonChangeType, action: ButtonChangeActionType) => void) {
    const edge = (panel: Component & { m_moveIn: Transition; m_moveOut: Transition }) =>
      [panel, panel.m_moveIn, panel.m_moveOut, !inOthersHome] as const
    const bottom = (type: ButtonChangeType, companions: readonly Component[], ...panel: ConstructorParameters<typeof Panel>) =>
      new BottomPanel(ui, (action) => report(type, action), companions, ...panel)
    this.top = new Panel(...edge(ui.m_panel_top))
    this.social = new Panel(...edge(ui.m_panel_left))
    this.task = new Panel(...edge(ui.m_panel_right))
    this.menu = bottom(ButtonChangeType.menu, [], ...edge(ui.m_panel_bottom))
    this.selection = bottom(ButtonChangeType.function, [], ui.m_selectedPanel, ui.m_selectedPanel_in, ui.m_selectedPanel_out, false)
    this.confirm = bottom(
      ButtonChangeType.edit,
      [ui.m_editPanel_right],
      ui.m_editPanel_bottom,
      ui.m_editingPanel_in,
      ui.m_editingPanel_out,
      false,
    )
    this.miniGame = switched(ui.m_miniGamePanel)
    // A tap on the park would end the mode, and the game would run on unseen.
    ui.m_miniGamePanel.opaque = true
    this.visit = switched(ui.m_visitPanel)
    ui.m_visitPanel.visible = inOthersHome
  }

  stopAllActions(): void {
    for (const panel of [this.top, this.social, this.task, this.menu, this.selection, this.confirm]) panel.stop()
  }
}
