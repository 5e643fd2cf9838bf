import { Facade } from '../facade'
import { NoteName } from '../NoteName'
import { permanentCommands } from './commands'

/** The game's facade. Only the start-up and tests import it, since it leads to every command; all others take `Facade.instance`. */
export class AppFacade extends Facade {
  static getInstance(): AppFacade {
    return Facade.instance instanceof AppFacade ? Facade.instance : new AppFacade()
  }

  constructor() {
    super()
    this.registerCommands(permanentCommands)
  }

  startup(main: object): void {
    this.sendNotification(NoteName.STARTUP, main)
  }
}
