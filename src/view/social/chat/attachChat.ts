import { Facade } from '../../../core/facade'
import { MediatorName } from '../../../core/MediatorName'
import type { UI_HomePanel_Chat } from '../../../ui/home'
import type { ChatScene } from './ChatWindowEvent'
import { HomeChatMediator } from './HomeChatMediator'
import { HomeChatScript } from './HomeChatScript'

export { ChatScene } from './ChatWindowEvent'

/** Brings a scene's chat panel to life. The scene disposes what it gets here when it ends. */
export function attachChat(panel: UI_HomePanel_Chat, scene: ChatScene): HomeChatScript {
  const chat = panel.node.attach(HomeChatScript)
  Facade.instance.registerMediator(new HomeChatMediator(MediatorName.HomeChatMediator, chat))
  chat.init(scene)
  return chat
}
