import { SoundName } from '../../core/SoundManager'
import { addPackage } from '../../kit'
import { tutorialFightFile } from '../../model/opponents'
import * as ui from '../../ui'

/** The loading screen's own package, which is there before all else. */
export const firstPackage = 'res/ui/gameloading'
export const firstFiles = [`${firstPackage}_atlas0.png`, `${firstPackage}.bin`]

export const tablesFile = 'res/configs/game_config.json'
export const textsFile = 'res/lang/zh-CN.json'
export const runnerFile = 'res/dino/Loading_ske.bin'

const names = (list: string) => list.split(' ')

/** In the order in which they are added. */
const packages = names('common home shop dinosaur task social font activity building map loading guide union animation')
/** Pages of pictures, where a package hasn't just one. */
const pages: Record<string, string[] | undefined> = { social: [], task: [], activity: ['atlas0', 'atlas0_1'] }
const binders = [
  ...[ui.mapBinder, ui.loadingBinder, ui.commonBinder, ui.homeBinder, ui.shopBinder, ui.dinosaurBinder, ui.taskBinder],
  ...[ui.socialBinder, ui.activityBinder, ui.buildingBinder, ui.guideBinder, ui.unionBinder, ui.animationBinder],
]
const effects = names('daojishi zhuaji huoqiu ko1 shandian chicao bing shuiqiu yaoji zengyi debuff feng gongji huo zhuangji')

const packageFiles = (name: string) => [`res/ui/${name}.bin`, ...(pages[name] ?? ['atlas0']).map((page) => `res/ui/${name}_${page}.png`)]
const sheet = (path: string) => [`res/${path}.png`, `res/${path}.json`]

/** All that is loaded behind the bar. */
export const preloadFiles: readonly string[] = [
  ...packages.flatMap(packageFiles),
  tablesFile,
  tutorialFightFile,
  ...names('mapIcon taskIcon NPC food float_icon').flatMap((name) => sheet(`icons/${name}`)),
  'res/tiles/refer.png',
  ...names('tile forest shelter hut dec shop struct bsite static').flatMap((name) => sheet(`tiles/tile_${name}`)),
  ...['common/common', 'staticDino/static_dino', 'archive/archive_dino'].flatMap(sheet),
  SoundName.HOME_BG,
  runnerFile,
  'res/dino/Loading_ske.png',
  'res/lang/en-US.json',
  textsFile,
  ...[1, 2, 3, 4, 5].map((ground) => `res/giftBox/giftBoxGround${ground}.png`),
  ...effects.map((name) => `res/ani/${name}.png`),
  ...effects.map((name) => `res/ani/${name}.atlas`),
]

/** The large pictures that a park shows at once. */
export const parkPictures = preloadFiles.filter((file) => /^res\/(ui\/(common|home|map)_|tiles\/).*png$/.test(file))

/** Data and the packages' pages: what is built without them stays blank for good. Other pictures and the music may come late. */
export const neededFiles = preloadFiles.filter((file) => /^res\/ui\/|\.(bin|json)$/.test(file))

/** Without them a park has no ground. They are fetched on the way to the first one. */
export const mapFiles = ['res/maps/bg_map.json', 'res/maps/world_map.json', 'res/tiles/refer.png']

/** Makes the loaded packages usable. */
export function addPackages(): void {
  for (const name of packages) addPackage(`res/ui/${name}`)
  for (const binder of binders) binder.bindAll()
}
