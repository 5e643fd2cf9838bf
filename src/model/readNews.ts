import { GameConfigManager } from './config'
import { ownStorage } from './ownStorage'

const key = 'readNews'

/** Today's announcements, each as text. Those of another version of their file count as new ones. */
function newsOfToday(): string[] {
  const config = GameConfigManager.instance
  return config.getAnnouncementInfoByType(1).map((entry) => JSON.stringify([config.announcementVersion, entry]))
}

/** Whether there is one that the player hasn't seen on this device. */
export function hasUnreadNews(): boolean {
  const read = ownStorage.get(key) ?? ''
  return newsOfToday().some((entry) => !read.includes(entry))
}

export const markNewsRead = () => ownStorage.set(key, newsOfToday().join())
