import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { oneLine } from '../../../core/names'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewMediator } from '../../../core/ViewMediator'
import { clock, ease, event, Script, stopTweens, tween } from '../../../engine'
import { type UiObject, uiOf } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { LoopBroadcastType } from '../../../model/rules'
import type { LoopBroadcastVO } from '../../../model/vo'
import type { UI_HomePanel_Broadcast } from '../../../ui/home'

export const BroadcastEvent = { Init: event('Init') }

/** ms in which a line crosses the strip, and after which one that hasn't is given up. */
const crossing = 10_000
const overdue = 15_000
const framesBetweenChecks = 180
const gap = 2

/** The strip on which congratulations pass by, one at a time. It is seen only while one does. */
export class HomeBroadcastScript extends Script {
  private ui!: UI_HomePanel_Broadcast
  /** The chat client's own queue: a line leaves it when it starts. */
  private vo: LoopBroadcastVO[] = []
  private broadcastPlaying = false
  private aniPlayStamp = 0

  init(): void {
    this.ui = uiOf(this.owner) as UI_HomePanel_Broadcast
    clock.frameLoop(framesBetweenChecks, this, this.errorCheck)
    this.owner.raise(BroadcastEvent.Init)
  }

  dispose(): void {
    stopTweens(this.ui.m_container)
    clock.clearAll(this)
    this.owner.raise(ViewEvent.DISPOSE)
  }

  refresh(queue: LoopBroadcastVO[]): void {
    this.vo = queue
    if (!this.broadcastPlaying) this.startBroadcast()
  }

  /** Ends the line that is passing, and starts the next that has a text. */
  private startBroadcast(): void {
    const line = this.ui.m_container
    stopTweens(line)
    let item = this.vo.shift()
    while (item && !this.loadContext(item)) item = this.vo.shift()
    this.ui.visible = this.broadcastPlaying = item !== undefined
    if (!item) return
    this.aniPlayStamp = clock.now
    line.move(this.ui.width + 5, this.ui.height / 2)
    tween<UiObject>(line, { x: -line.width - 10 }, crossing, ease.linear, () => this.startBroadcast())
  }

  private loadContext({ type, args_1, args_2 }: LoopBroadcastVO): boolean {
    const record = GameConfigManager.instance.getBroadcastInfoById(Number(args_2))
    if (!record) return false
    const line = this.ui.m_container
    const { m_frontLabel, m_nameLabel, m_constLabel, m_contextLabel, m_markLabel } = line
    m_nameLabel.text = oneLine(args_1)
    m_constLabel.text = text(record.constTitle)
    m_contextLabel.text = text(record.context)
    m_frontLabel.colour = m_constLabel.colour = type === LoopBroadcastType.UnionGift ? '#FF9600' : '#FFFFFF'
    let left = 0
    for (const label of [m_frontLabel, m_nameLabel, m_constLabel, m_contextLabel, m_markLabel]) {
      label.x = left + label.width / 2
      left += label.width + gap
    }
    line.width = left - 2 * gap
    return true
  }

  private errorCheck(): void {
    if (this.broadcastPlaying && clock.now - this.aniPlayStamp > overdue) this.startBroadcast()
  }
}

/** Hands the ticker what the chat's polls have brought, also while another scene was shown. */
export class HomeBroadcastMediator extends ViewMediator<HomeBroadcastScript> {
  override onRegister(): void {
    this.hear(BroadcastEvent.Init, this.refresh)
  }

  protected override answers(): Answers {
    return { [NoteName.LOOP_BROADCAST_REFRESH]: this.refresh }
  }

  private refresh(): void {
    this.view.refresh(this.facade.retrieveProxy(ProxyName.CHAT_PROXY).getAllLoopBroadcast())
  }
}
