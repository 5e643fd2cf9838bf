/*
 * Builds small pictures as SVG text and sorts them into two tables at load. One table holds
 * atlases with many frames, the other single files. Tables of names run through small makers that
 * add the scaling, the plate or the field, and `named` or `Object.fromEntries` turns each key into
 * the frame or file name. Those keys and list positions are therefore part of the output: renaming
 * a key or reordering `skills` or `faces` changes which picture answers to a name. Since the
 * tables are built on load, a constant such as `baby` must stand above the table that uses it.
 */
import { pose } from '../creature'
import { fourLegged } from '../fourlegged'
import { pictures as drawn } from '../layouts/pictures'
import { busts, people } from '../people'
import { path, place, shade } from '../svg'
import { brown, free } from '../ui/free'
import { icons } from '../ui/icons'
import { skin } from '../ui/skin'
import { faces, somebody } from './faces'
import { centred, icon, named, type Picture, scene } from './picture'

/** Small pictures of things, people and deeds. */

const small = (name: string, x: number, y: number, size: number) => place(x - size / 2, y - size / 2, icons[name], size / 64)
/**
 * The large icon spans -31 to 21 across and the little one 1 to 33, so they overlap at the lower
 * right. The little one comes second and therefore lies on top.
 */
const pairs = (large: string, little: string) => small(large, -5, -4, 52) + small(little, 17, 16, 32)

/** Who keeps which hut, and who has lost something. */
const keepers: Record<string, keyof typeof busts> = {
  Asha: 'keeper',
  Explorer: 'explorer',
  Chief: 'chief',
  Bruno: 'lumberman',
  Mina: 'gardener',
  Chef: 'chef',
  Scientist: 'scientist',
  Sammy: 'captain',
  Pippa: 'mushroomGirl',
  Nova: 'stargazer',
  Alien: 'alien',
}
/**
 * The field stays 200 x 200 whatever the drawing measures, so these frames share one size. Busts
 * use the defaults; whole figures pass 1.7 and 180, which puts their origin 20 above the lower
 * edge instead of 2.
 */
const standing = (drawing: string, size = 0.94, y = 198): Picture => ({
  drawing: place(100, y, drawing, size),
  field: { x: 0, y: 0, width: 200, height: 200 },
})
/**
 * Each name is both a key of `people` and the end of the frame name, so `boy` gives `visitor_boy`.
 * A name that `people` lacks would have no figure to pose.
 */
const strollers = ['boy', 'girl', 'grandfather', 'explorer', 'tourist', 'keeper']

/**
 * Stands in front of the tree in `release`, because it is added after it.
 */
const baby = place(1, 25, pose(fourLegged.Triceratops.baby), 0.37)
/**
 * Keys become frame names, as `fight` becomes `task_fight`. The drawings are laid out around (0,
 * 0), not from an upper left corner; `small` takes the middle of an icon for that reason.
 */
const deeds: Record<string, string> = {
  collect: small('coin', -8, -6, 46) + small('coin', 12, 10, 42),
  feed: small('feed', 0, 0, 64),
  egg: small('egg', 0, 0, 64),
  hatch: small('hatch', 0, 0, 64),
  land: small('land', 0, 0, 64),
  stray: place(3, 24, pose(people.lostBaby, 'idie'), 0.64),
  release: place(-10, -4, free('evergreen-tree', 54)) + baby,
  lost: free('magnifying-glass-tilted-left', 56),
  friends: small('friends', 0, 0, 64),
  video: small('video', 0, 0, 64),
  finish: pairs('clock', 'gem'),
  dining: small('patrol', 0, 0, 64),
  invite: small('mail', 0, 0, 64),
  diamonds: small('gem', 0, 0, 62),
  fight: small('fight', 0, 0, 64),
  win: free('trophy', 58),
  trip: small('train', 0, 0, 64),
  skill: pairs('attack', 'speedUp'),
}

/**
 * Keys go into the atlas unchanged, while the values are names in the free set. The two may
 * differ, as with `meatball`, which is drawn as `falafel`.
 */
const foods = {
  fern: 'herb',
  leaf: 'leafy-green',
  salad: 'green-salad',
  corn: 'ear-of-corn',
  carrot: 'carrot',
  broccoli: 'broccoli',
  drumstick: 'poultry-leg',
  steak: 'cut-of-meat',
  sausage: 'hot-dog',
  egg: 'egg',
  meatball: 'falafel',
  bacon: 'bacon',
  fish: 'fish',
  shrimp: 'shrimp',
  crab: 'crab',
  squid: 'squid',
  shell: 'spiral-shell',
  sushi: 'sushi',
  strawberry: 'strawberry',
  banana: 'banana',
  watermelon: 'watermelon',
  cake: 'shortcake',
  donut: 'doughnut',
  candy: 'candy',
}

/** Files that hold many pictures, under res/. */
export const iconAtlases: Record<string, Record<string, Picture>> = {
  'icons/NPC': {
    ...named(
      keepers,
      (name) => `breeder_${name}`,
      (bust) => standing(busts[bust]),
    ),
    ...Object.fromEntries(strollers.map((name) => [`visitor_${name}`, standing(pose(people[name], 'idie'), 1.7, 180)])),
  },
  'icons/taskIcon': named(
    deeds,
    (name) => `task_${name}`,
    (drawing) => centred(drawing, 96),
  ),
  'icons/food': named(
    foods,
    (name) => name,
    (thing) => centred(free(thing, 56), 96),
  ),
  'icons/float_icon': Object.fromEntries(
    Object.keys(drawn)
      .filter((name) => /^tip[A-Z]/.test(name) && drawn[name].width === 64)
      .map((name) => [name.replace('tip', 'FloatIcon_'), scene(drawn[name])]),
  ),
  'common/common': { coin: icon('coin', 46), star: icon('experience', 46), gem: icon('gem', 46) },
}

/** Skills: their own picture, and a smaller one that tells what it does. Those in blue work by themselves. */
const skills: readonly (readonly [thing: string, deed: string, passive?: boolean])[] = [
  ['leafy-green', 'green-heart'],
  ['tooth', 'collision'],
  ['t-rex', 'speaker-high-volume'],
  ['rock', 'collision'],
  ['tornado', 'feather'],
  ['deciduous-tree', 'green-heart'],
  ['postal-horn', 'wind-face'],
  ['droplet', 'collision'],
  ['high-voltage', 'feather'],
  ['shortcake', 'green-heart'],
  ['pot-of-food', 'green-heart', true],
  ['turtle', 'shield', true],
  ['crown', 'crossed-swords', true],
  ['anger-symbol', 'crossed-swords', true],
  ['sauropod', 'shield', true],
  ['wind-face', 'crossed-swords', true],
  ['candy', 'green-heart', true],
  ['rainbow', 'shield', true],
  ['lemon', 'skull'],
  ['fire', 'collision'],
]
/**
 * The inner face leaves 3 free at the top and sides but 6 below, so the darker colour shows as a
 * thick lower edge.
 */
const plate = (colour: string) =>
  `<rect x="-30" y="-30" width="60" height="60" rx="15" fill="${shade(colour, -0.2)}" stroke="${brown}" stroke-width="3"/>` +
  `<rect x="-27" y="-27" width="54" height="51" rx="13" fill="${colour}"/>` +
  path('M-23 -8Q-23 -24 -10 -24H10', { stroke: '#ffffff', 'stroke-width': 4, 'stroke-linecap': 'round', fill: 'none', opacity: 0.5 })
/**
 * An entry without the third value gets the orange plate: `tooth` is orange, `turtle` blue. The
 * deed is added last and so covers the corner of the thing.
 */
const skill = ([thing, deed, passive]: (typeof skills)[number]) =>
  centred(plate(passive ? '#9fd4f7' : '#ffd27a') + place(-3, -3, free(thing, 40, 2.4)) + place(16, 16, free(deed, 24, 2.4)), 96)

/**
 * The anchors admit a key only if nothing but digits follows the prefix. With `techIcon` and
 * `tribeLore`, a key `tribeLore2` becomes `techIcon2`, and later `icons/techIcon2`. The prefix
 * goes into the pattern as it is, so it must hold no special characters.
 */
const numbered = (name: string, from: string) =>
  Object.entries(drawn)
    .filter(([key]) => new RegExp(`^${from}\\d+$`).test(key))
    .map(([key, picture]): [string, Picture] => [key.replace(from, name), scene(picture)])

/**
 * Here `place` moves the upper left corner of the icon: at 52 wide it runs from 94 to 146, the
 * middle of 240.
 */
const consent = scene({ width: 240, height: 76, picture: skin.button(240, 76, 'green').picture + place(94, 8, icons.check, 52 / 64) })

/** Files that hold one picture, under res/icons and res/plat. */
export const iconFiles: Record<string, Picture> = {
  ...named(
    Object.fromEntries([...numbered('', 'tribeSign'), ...numbered('techIcon', 'tribeLore')]),
    (name) => `icons/${name}`,
    (picture) => picture,
  ),
  ...Object.fromEntries(skills.map((one, i) => [`icons/skill_${i + 1}`, skill(one)])),
  'icons/lock': centred(plate('#cfc8ba') + small('lock', 0, 0, 46), 96),
  'icons/icon_honor': icon('honour', 34),
  'icons/head': somebody,
  ...Object.fromEntries(faces.map((face, i) => [`icons/face_${i + 1}`, face])),
  // It answers no tap, so it mustn't look as if it would.
  'plat/button': centred(free('satellite-antenna'), 96),
  'plat/playerAuthorization': consent,
}
