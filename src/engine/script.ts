import type { Node } from './node'

/** Behaviour that hangs on a display object. It is enabled while its owner is on the stage. */
export abstract class Script {
  /** Set before anything else happens to the script. */
  owner!: Node
  enabled = false

  /** The owner is set; it may not be on the stage yet. */
  onAwake?(): void
  onEnable?(): void
  /** In every frame while enabled. */
  onUpdate?(): void
  /** The owner has left the stage or is being destroyed; its listeners still hear what is raised here. */
  onDisable?(): void
  onDestroy?(): void
}
