import { effects, music } from '../../sounds/files'
import { packages as components } from '../layouts/packages'
import { ground } from './ground'
import { cut, type Resources, resources } from './index'
import { used } from './used'

/** Columns with numbers are compared as numbers. */
type Row = Record<string, string>

const tile = (name: string) => `tile_${name.split('_')[0]}/${name}`
/** For the columns that may be blank, and ask for nothing then. */
const optional = (name: string, address: string) => (name.trim() ? address : '')
/** By section: what a row asks for. */
const asks: Record<string, (row: Row) => string[]> = {
  buildingInfo: ({ url, infoIconUrl, infoIconUrlFrom, breederUrl, aniUrl }) => [
    optional(url, tile(url)),
    Number(infoIconUrlFrom) === 1 ? '' : optional(infoIconUrl, `mapIcon/${infoIconUrl}`),
    optional(breederUrl, `NPC/${breederUrl}`),
    aniUrl === 'null' ? '' : `ui://animation/${aniUrl}`,
  ],
  dinosaurBuildingInfo: ({ id, url, aniUrl, soundUrl, baseTile }) => [
    ...(Number(id) > 41000 ? [] : [`archive_dino/${url}_Baby`, `dino/${aniUrl}Baby`]),
    `archive_dino/${url}`,
    `dino/${aniUrl}`,
    optional(soundUrl, `dino_sounds/sfx_${soundUrl}.ogg`),
    `tile_shelter/${baseTile}`,
    `tile_shelter/${baseTile}_front`,
  ],
  food: ({ icon }) => [`food/${icon}`],
  task: ({ icon }) => [`taskIcon/${icon}`],
  arenaDailyTask: ({ icon }) => [`taskIcon/${icon}`],
  lostCenterTask: ({ icon, condition }) => [`NPC/${icon}`, `avatars/Avatar_${condition}`],
  prompt: ({ type, icon }) => (Number(type) === 3 ? [`ui://guide/${icon}`] : []),
  chargeShop: ({ icon }) => [`ui://shop/${icon}`],
  dinosaurKitchen: ({ icon }) => [`ui://dinosaur/${icon}`],
  buff: ({ icon }) => [`ui://dinosaur/${icon}`],
  fiveRechargeActivity: ({ windowIcon }) => [`hosted/${String(windowIcon).replace(/\.png$/, '')}`],
  fiveRechargeActivityAward: ({ icon }) => [optional(icon, `ui://common/${icon}`)],
  timeLimitActivity: ({ id }) => [`timeactivity/${id}_icon`, `timeactivity/${id}_ground`],
  activity: ({ id }) => [`activity/${id}_icon`, `activity/${id}_ground`],
  skill: ({ icon, ani }) => [`icons/${icon}`, `ani/${ani}`],
  fightDinosaur: ({ rareType, attr, fightType }) =>
    [`rare_${rareType}`, `attr_${attr}`, `fight_${fightType}`].map((sign) => `ui://dinosaur/icon_${sign}`),
  dinosaurStaticPic: ({ url }) => [`static_dino/${url}`],
  guide: ({ title, content }) => [title, content].map((key) => optional(key, `text ${key}`)),
  broadcast: ({ constTitle, context }) => [`text ${constTitle}`, `text ${context}`],
  invite_gift: ({ desc }) => [`text ${desc}`],
}

const inside = (prefix: string, things: Record<string, object>) =>
  Object.entries(things).flatMap(([path, content]) => Object.keys(content).map((name) => `${prefix}${path.split('/').at(-1)}/${name}`))
/** Everything by the address under which the game asks for it. */
const offered = ({ pictures, atlases, skeletons, animations, films, maps, packagePictures, hosted }: Resources) => [
  ...[pictures, skeletons, animations, maps, effects, music].flatMap(Object.keys),
  ...inside('', atlases),
  ...inside('ui://', packagePictures),
  ...inside('ui://', { animation: films }),
  ...Object.keys(hosted).map((name) => `hosted/${name}`),
]
const have = new Set(offered(resources))
const beside = new Set(
  Object.entries(components).flatMap(([name, { pictures }]) => Object.keys(pictures).map((picture) => `ui://${name}/${picture}`)),
)

/** Every address that tables and code name, with the place that does. */
function namedBy(tables: Record<string, Row[]>): Map<string, string> {
  const named = new Map<string, string>()
  for (const [section, ask] of Object.entries(asks))
    for (const row of tables[section] ?? [])
      for (const address of ask(row)) if (address) named.set(address, `${section} ${row.id ?? row.step}`)
  for (const [where, addresses] of Object.entries(used)) for (const address of addresses) named.set(address, where)
  return named
}

/** Names that lead to no picture, skeleton, sound or text. */
export function missingResources(tables: Record<string, Row[]>, texts: Record<string, string>): string[] {
  const exists = (address: string) =>
    address.startsWith('text ') ? Object.hasOwn(texts, address.slice(5)) : have.has(address) || beside.has(address)
  return [...namedBy(tables)].filter(([address]) => !exists(address)).map(([address, where]) => `${address} is missing (${where})`)
}

/** What is wrong between tables, texts and art: names that lead nowhere, and pictures, figures and sounds that nobody names. */
export function checkResources(tables: Record<string, Row[]>, texts: Record<string, string>): string[] {
  const faults = missingResources(tables, texts)
  const named = namedBy(tables)
  for (const address of beside) if (have.has(address)) faults.push(`${address} lies with the components, too`)
  for (const address of have) if (!named.has(address)) faults.push(`nobody asks for ${address}`)

  /** A picture that is larger or smaller than its ground would stand beside its cells. */
  const stands = [
    ...tables.buildingInfo.map(({ id, url, gridConstant }) => ({ id, url, gridConstant })),
    ...tables.dinosaurBuildingInfo.map(({ id, baseTile, gridConstant }) => ({ id, url: baseTile, gridConstant })),
  ]
  for (const { id, url, gridConstant } of stands) {
    const item = ground[`tile_${url.split('_')[0]}`]?.[url]
    if (item && item.cells ** 2 !== Number(gridConstant))
      faults.push(`${url} is drawn for ${item.cells ** 2} cells, but ${id} covers ${gridConstant}`)
  }

  /** Only atlases can tell how far a picture lies from its corner. */
  for (const [path, picture] of Object.entries(resources.pictures))
    if (cut(picture).offset.some(Boolean)) faults.push(`${path} begins beside its corner`)

  /** A phone holds a sheet of 2048 x 2048 with ease. */
  for (const [path, frames] of Object.entries(resources.atlases)) {
    const area = Object.values(frames).reduce((sum, frame) => {
      const { width, height } = cut(frame).field
      return sum + (width + 2) * (height + 2)
    }, 0)
    if (area > 0.9 * 2048 ** 2) faults.push(`${path} holds too much: ${(area / 1e6).toFixed(1)} million px`)
  }
  return faults
}
