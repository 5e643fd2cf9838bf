import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'

/** Small things that the tribe's screens share. */

export const alert = (words: string) => windows.openWindow(ViewType.alertWin, false, '提示', words)

export const confirm = (words: string, yes: () => void, { title = '提示', hidesBelow = true } = {}) =>
  windows.openWindow(ViewType.confirmWin, false, title, words, '取消', '确定', yes, undefined, 400, 300, hidesBelow)

export const signUrl = (icon: number) => `res/icons/${icon}.png`

/** By the session: the model's id is the other player's after a visit. */
export const isMe = (userId: number) => userId === Number(OwnerInfoManager.instance.userId)
