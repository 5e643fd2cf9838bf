/*
 * Loads files one after the other into Pixi's cache, '.bin' as parsed JSON, and hands them out by
 * address without waiting, or undefined if absent.
 */
import { Assets, Cache, type Texture } from 'pixi.js'

/** Loaded files by their address. */
export const files = {
  async load(...addresses: string[]): Promise<void> {
    for (const address of addresses)
      if (address.endsWith('.bin')) Cache.set(address, await (await fetch(address)).json())
      else await Assets.load(address)
  },
  data: <T>(address: string): T | undefined => (Cache.has(address) ? Cache.get(address) : undefined),
  texture: (address: string): Texture | undefined => (Cache.has(address) ? Cache.get(address) : undefined),
}
