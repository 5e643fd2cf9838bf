import { PlayerManager } from '../../../model/PlayerManager'
import type { FriendMainSceneData } from '../../../model/vo'
import { VisitFrom } from '../../../model/vo'
import { ButtonCallbackEvent, HomeSceneOperationEvent } from '../events'
import type { HomeSceneScript } from '../HomeSceneScript'

/** Tells whose park the player is visiting, and lets him begin or end the friendship. */
export class VisitBar {
  constructor(private readonly home: HomeSceneScript) {}

  setFriendWinDisplay({ headImageUrl, nickName, level, showWarning, finishTask }: FriendMainSceneData): void {
    const { ui } = this
    ui.m_imagePanel.m_headImage.url = headImageUrl
    ui.m_nickNamePanel.m_nickName.text = nickName
    ui.m_levelPanel.m_level.text = `等级 ${level}`
    this.nameButton()
    // What has been achieved waits until the warning has been closed.
    if (showWarning) this.home.owner.raise(HomeSceneOperationEvent.OpenDinosaurPoliceWin)
    if (finishTask.length) this.home.owner.raise(HomeSceneOperationEvent.OpenAchieveTaskWin)
  }

  /** Once a request has been sent, its button goes. */
  changeFriendship(): void {
    const { visitFrom } = PlayerManager.instance
    if (visitFrom === VisitFrom.friend) this.home.owner.raise(ButtonCallbackEvent.deleteFriend)
    else this.home.owner.raise(ButtonCallbackEvent.AddFriend)
  }

  playChangeAniAfterDeleteFriend(): void {
    this.nameButton()
    this.ui.m_change.play()
  }

  private nameButton(): void {
    const { m_title, m_friendCtl } = this.ui.m_addBtn
    const isFriend = PlayerManager.instance.visitFrom === VisitFrom.friend
    this.ui.m_addBtn.meaning = isFriend
    m_friendCtl.selectedIndex = Number(isFriend)
    m_title.text = isFriend ? '删除好友' : '添加好友'
    m_title.colour = isFriend ? 'brown' : 'white'
  }

  private get ui() {
    return this.home.ui.m_visitPanel
  }
}
