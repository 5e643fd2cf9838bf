/*
 * Ships the game into dist/, with the shell if --shell is given.
 */
import { parseArgs } from 'node:util'
import { ship } from './ship'

const { values } = parseArgs({ options: { shell: { type: 'boolean' } } })
await ship('dist', { withShell: values.shell })
console.log('The game is in dist/. Try it with: npm start -- --files dist')
