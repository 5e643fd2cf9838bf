import { arenaTour } from './arena'
import { careTour } from './care'
import { datedTour } from './dated'
import { eventsTour } from './events'
import { friendsTour } from './friends'
import { guideTour } from './guide'
import { offersTour } from './offers'
import { parkTour } from './park'
import { tasksTour } from './tasks'
import { unionTour } from './union'

/** The way to every kind of window, in three walks of about the same length, which the tests take side by side. */
export const walks = {
  park: [...parkTour, ...careTour, ...friendsTour, ...tasksTour, ...guideTour],
  activities: [...eventsTour, ...offersTour, ...datedTour],
  rivals: [...arenaTour, ...unionTour],
}

export const stops = Object.values(walks).flat()
