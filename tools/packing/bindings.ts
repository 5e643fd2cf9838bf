/*
 * Turns each package of layouts into the source of one TypeScript module, and adds an index that
 * exports them all. `fieldsOf` settles which fields a component has and in what order; the class
 * text declares them, and the package text gathers their kinds to work out its imports. The result
 * is text by file name, which the caller has to write.
 */
import { type Look, layouts } from '../../assets/art/layouts'
import { kindOf } from '../../assets/art/layouts/model'
import { packages } from '../../assets/art/layouts/packages'

/** Writes the classes under src/ui/, one for each component: what stands in it, by name and kind. */

const bases = { button: 'Button', label: 'Label', 'progress bar': 'ProgressBar', 'scroll bar': 'ScrollBar', component: 'Component' }
const texts = { input: 'TextInput', markup: 'RichText' }

function classOf(look: Look): string {
  if ('use' in look) return `UI_${look.use}`
  if ('text' in look) return look.holds ? texts[look.holds] : 'TextField'
  if ('list' in look) return 'List'
  if ('film' in look) return 'MovieClip'
  return 'holder' in look ? 'Holder' : 'Icon'
}

/** Controllers, children in display order, transitions: the kit fills the fields in this order. */
export function fieldsOf(component: string): [name: string, kind: string][] {
  // A button gets its own controller ahead of the declared ones, but just where `button` is
  // exactly true.
  const { button, controllers = [], children, transitions = {} } = layouts[component]
  return [
    ...[...(button === true ? ['button'] : []), ...controllers].map((name) => [name, 'Controller']),
    ...children.map(({ name, look }) => [name, classOf(look)]),
    ...Object.keys(transitions).map((name) => [name, 'Transition']),
  ] as [string, string][]
}

/**
 * The fields are declared without being emitted, so no initialiser can reset what the kit has
 * filled in.
 */
const classText = (name: string, component: string) => `
export class UI_${component} extends ${bases[kindOf(layouts[component])]} {
  static readonly URL = 'ui://${name}/${component}'
${fieldsOf(component)
  .map(([field, kind]) => `  declare readonly m_${field}: ${kind}\n`)
  .join('')}
  static createInstance(): UI_${component} {
    return create(UI_${component})
  }
}
`

const unique = (words: readonly string[]) => [...new Set(words)].sort()
const head = '// Written by the build from assets/art/layouts/: change it there.\n'

function packageText(name: string): string {
  const { components } = packages[name]
  const kinds = unique(components.flatMap((component) => fieldsOf(component).map(([, kind]) => kind)))
  const used = unique(components.map((component) => bases[kindOf(layouts[component])]))
  // These kinds appear in declarations alone, so they are imported as types; the base classes are
  // needed as values.
  const types = kinds.filter((kind) => !kind.startsWith('UI_') && !used.includes(kind)).map((kind) => `type ${kind}`)
  const imports = components.length ? [`import { ${[...used, 'create', 'register', ...types].join(', ')} } from '../kit'\n`] : []
  for (const other of Object.keys(packages)) {
    // Cutting off three characters turns UI_Door into Door, the name under which a package lists
    // it. Type imports vanish when compiled, so two packages may refer to each other without a
    // loading cycle.
    const parts = kinds.filter((kind) => packages[other].components.includes(kind.slice(3)))
    if (other !== name && parts.length) imports.push(`import type { ${parts.join(', ')} } from './${other}'\n`)
  }
  // Empty for a package without components, which leaves `bindAll` with an empty body.
  const all = components.map((component) => `UI_${component}`).join(', ')
  const binder = `
/** Lets the kit build every component of the package as its class. */
export const ${name}Binder = {
  bindAll() {${all && `\n    for (const one of [${all}]) register(one)\n  `}},
}
`
  return head + imports.join('') + components.map((component) => classText(name, component)).join('') + binder
}

/** By file name. */
export const bindings = (): Record<string, string> => ({
  ...Object.fromEntries(Object.keys(packages).map((name) => [`${name}.ts`, packageText(name)])),
  'index.ts': `${head}${Object.keys(packages)
    .map((name) => `export * from './${name}'\n`)
    .join('')}`,
})
