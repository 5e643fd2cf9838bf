/*
 * Serves the gallery's page, and at /files.json the sorted paths under res/, listed anew for each
 * request.
 */
import { readdirSync } from 'node:fs'
import { serveTool } from '../pages'

const files = () => readdirSync('res', { recursive: true, encoding: 'utf8' }).map((file) => `res/${file.replaceAll('\\', '/')}`)

export const serveGallery = () => serveTool('tools/gallery', [], (http) => http.get('/files.json', async () => files().sort()))
