import { Facade } from '../../core/facade'

/** The parts of the map's controller speak for it. */
export const tell = (name: string, body?: unknown) => Facade.instance.sendNotification(name, body)
