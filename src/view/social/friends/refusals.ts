/*
 * Explains a refused friend request in an alert when the server's code says that a list is full.
 */
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { codes } from '../../../model/rules'

/** Which list is full, by the server's code. */
const words: Record<number, string> = {
  [codes.theirFriendsFull]: '对方好友人数已达上限，无法添加好友。',
  [codes.theirRequestsFull]: '对方好友申请已达上限，无法添加好友。',
  [codes.ownFriendsFull]: '好友人数已达上限，无法添加新的好友。',
}

/**
 * Codes without an entry in the table open nothing.
 */
export function alertFriendRefusal(code: number): void {
  if (words[code]) windows.openWindow(ViewType.alertWin, false, text('tip'), words[code])
}
