/*
 * Appends the licences of typefaces, icons and two libraries to a given file, each under its own
 * heading. The texts are gathered while the module loads, so a typeface package that isn't
 * installed already fails the import.
 */
import { appendFileSync, readFileSync } from 'node:fs'

/** Licences that go with what is shipped. The build lists those of the script's libraries; these are the others. */

const mit = (owner: string) => `MIT License

Copyright (c) ${owner}

Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`

/**
 * The path is relative, so this has to run in the folder that holds node_modules. A byte order
 * mark is dropped because the text ends up in the middle of another file.
 */
const ofTypeface = (name: string) =>
  readFileSync(`node_modules/@expo-google-fonts/${name}/LICENSE_FONT`, 'utf8')
    .replace(/^\uFEFF/, '')
    .trim()

const others = {
  'Typeface Baloo 2': ofTypeface('baloo-2'),
  'Typeface ZCOOL KuaiLe': ofTypeface('zcool-kuaile'),
  'Icons of Fluent Emoji': mit('Microsoft Corporation.'),
  // Their packages name the licence without the text.
  'QR Code Generator': mit('2009 Kazuhiko Arase'),
  Eruda: mit('2016-present liriliri'),
}

/**
 * Looks at nothing that is already there: a second call repeats the licences, and a file written
 * anew afterwards loses them.
 */
export function addLicences(file: string) {
  for (const [name, text] of Object.entries(others)) appendFileSync(file, `\n## ${name}\n\n${text}\n`)
}
