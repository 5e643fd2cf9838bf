import { cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin } from 'vite'
import { checks, gamePages } from '../server/page'
import { addLicences } from './licences'
import { hash } from './packing/output'

/** A real app brings its own bridge, so the page goes without the stand-in. */
const withoutShell: Plugin = {
  name: 'without-shell',
  transformIndexHtml: { order: 'pre', handler: (page) => page.replace(/ *<!--.*-->\n.*"\/host\/main\.ts".*\n/, '') },
}

/** The address of a file with the version of its content in its name (cache busting). */
const versioned = (file: string, content: string | Uint8Array) =>
  file.replace(/\.\w+$/, (ending) => `.${hash(content).slice(0, 8)}${ending}`)

/** All that the game loads by its own addresses; the resource host's files keep their names. */
const resources = () =>
  readdirSync('res', { recursive: true, withFileTypes: true })
    .filter((file) => file.isFile())
    .map((file) => join(file.parentPath, file.name).replaceAll('\\', '/'))
    .filter((file) => !/^res\/(\.made\/|dinosaur\/|version.json)/.test(file))

/**
 * Writes all that a web host or an app needs: the pages, their scripts, the resources, and the files of the resource host. The scripts
 * name the list of their resources, and that names these, so whatever a cache has kept, one release never meets another's files.
 */
export async function ship(folder: string, { withShell = false } = {}) {
  const versions = Object.fromEntries(resources().map((file) => [file, versioned(file, readFileSync(file))]))
  const list = JSON.stringify(versions)
  const listFile = versioned('res/version.json', list)
  await build({
    logLevel: 'warn',
    plugins: withShell ? [] : [withoutShell],
    define: { 'import.meta.env.VITE_VERSIONS': JSON.stringify(listFile) },
    build: {
      outDir: folder,
      emptyOutDir: true,
      chunkSizeWarningLimit: 10_000,
      license: { fileName: 'licences.md' },
      rolldownOptions: { input: gamePages, checks },
    },
  })
  addLicences(join(folder, 'licences.md'))
  for (const [file, name] of Object.entries(versions)) cpSync(file, join(folder, name))
  writeFileSync(join(folder, listFile), list)
  cpSync('server/hosted', folder, { recursive: true })
  cpSync('res/dinosaur', join(folder, 'dinosaur'), { recursive: true })
  const invitation = join(folder, 'dd/dino_10544.html')
  writeFileSync(
    invitation,
    readFileSync(invitation, 'utf8').replace(/res\/[\w/.]+/g, (file) => versions[file]),
  )
}
