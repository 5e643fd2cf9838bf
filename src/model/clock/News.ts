/*
 * Counts ticks and, at every 1800th, loads the announcements and tells of new ones.
 */
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { loader } from '../../engine'
import { Duty } from './Duty'

const ticksBetween = 1800

/** Looks for new announcements every half hour, whichever park is shown. */
export class News extends Duty {
  private ticks = 0

  get areThere(): boolean {
    return this.config.getAnnouncementInfoByType(1).length > 0
  }

  tick(): void {
    this.ticks = (this.ticks + 1) % ticksBetween
    if (this.ticks) return
    // The time makes the address a new one, so a cached copy doesn't answer.
    const address = `${Global.CONFIG_ANNOUNCEMENT}?v=${this.now}`
    loader.load(address, () => this.read(address))
  }

  private read(address: string): void {
    const file = loader.get<object>(address)
    // Files under ever new addresses would pile up in the loader if they stayed.
    loader.drop(address)
    if (file && this.config.readNewAnnouncements(file) && this.areThere) this.tell(NoteName.SHOW_ANNOUNCEMENT_REDDOT)
  }
}
