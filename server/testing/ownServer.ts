import { onTestFinished } from 'vitest'
import { startServer } from '.'

/** A server that ends with the running test. */
export async function ownServer(...flags: string[]) {
  const server = await startServer(...flags)
  onTestFinished(server.close)
  return server
}
