/*
 * Serves the gallery until an interrupt, then closes it before exiting.
 */
import { serveGallery } from './gallery/serve'

const { address, close } = await serveGallery()
console.log(`The gallery is open: ${address}`)
process.once('SIGINT', () => close().then(() => process.exit()))
