import { type CommandRow, type Notification, SimpleCommand } from './facade'

/** Brings a set of commands for the body true and takes it away for false. */
export abstract class RegistryCmd extends SimpleCommand {
  protected abstract readonly rows: readonly CommandRow[]

  execute({ body }: Notification<boolean>): void {
    if (body) this.facade.holdCommands(this.rows)
    else this.facade.releaseCommands(this.rows)
  }
}
