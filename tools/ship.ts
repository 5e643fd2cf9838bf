import { cpSync, readdirSync } from 'node:fs'
import { basename, join } from 'node:path'
import { build, type Plugin } from 'vite'
import { gamePages } from '../server/page'
import { addLicences } from './licences'

/** A real app brings its own bridge, so the page goes without the stand-in. */
const withoutShell: Plugin = {
  name: 'without-shell',
  transformIndexHtml: { order: 'pre', handler: (page) => page.replace(/ *<!--.*-->\n.*"\/host\/main\.ts".*\n/, '') },
}

/** Writes all that a web host or an app needs: the pages, their scripts, the resources, and the files of the resource host. */
export async function ship(folder: string, { withShell = false } = {}) {
  await build({
    logLevel: 'warn',
    plugins: withShell ? [] : [withoutShell],
    build: {
      outDir: folder,
      emptyOutDir: true,
      chunkSizeWarningLimit: 10_000,
      license: { fileName: 'licences.md' },
      rolldownOptions: { input: gamePages },
    },
  })
  addLicences(join(folder, 'licences.md'))
  cpSync('res', join(folder, 'res'), { recursive: true, filter: (file) => !basename(file).startsWith('.') })
  cpSync('server/hosted', folder, { recursive: true })
  cpSync('res/dinosaur', join(folder, 'dinosaur'), { recursive: true })
  // The game asks for its scenes beside the page.
  for (const scene of readdirSync('res').filter((name) => name.endsWith('.scene'))) cpSync(join('res', scene), join(folder, scene))
}
