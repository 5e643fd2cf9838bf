/*
 * Lays the finished animals out in pictures for checking by eye: all at rest, all in black, and
 * films of a few through their actions. Everything is drawn as soon as the module loads, with pose
 * making each picture and sheet arranging them under their labels.
 */
import { pose, type Skeleton } from '../creature'
import { sheet } from '../sheet'
import { fourLegged, nimbosaurus } from './index'

/** Contact sheets: everyone standing, everyone as a shadow, and the actions of two species. */
const folder = 'art/fourlegged/sheets'
const ages = ['adult', 'baby'] as const
const everyone = [
  ...Object.entries(fourLegged).flatMap(([name, family]) => ages.map((age) => [`${name} ${age}`, family[age]] as const)),
  ['Nimbosaurus adult', nimbosaurus] as const,
]

/**
 * Empties the picture but keeps the bone, so the skeleton's structure stays whole.
 */
const withoutShadow = (skeleton: Skeleton): Skeleton => ({
  ...skeleton,
  bones: skeleton.bones.map((bone) => (bone.name === 'shadow' ? { ...bone, picture: '' } : bone)),
})
/**
 * The matrix ignores the incoming colours, sets red, green and blue to 0.1 and keeps the opacity.
 */
const black = (picture: string) =>
  `<filter id="black"><feColorMatrix values="0 0 0 0 0.1 0 0 0 0 0.1 0 0 0 0 0.1 0 0 0 1 0"/></filter><g filter="url(#black)">${picture}</g>`

const field = { width: 350, height: 300, columns: 4, ground: 0.88 }
sheet(`${folder}/standing.png`, Object.fromEntries(everyone.map(([name, skeleton]) => [name, pose(skeleton)])), field)
sheet(`${folder}/silhouettes.png`, Object.fromEntries(everyone.map(([name, skeleton]) => [name, black(pose(withoutShadow(skeleton)))])), {
  ...field,
  background: '#ffffff',
})

/**
 * Runs from 0 to 0.875; 1 would only repeat the loop's start. Eight moments fill the eight
 * columns, so each action gets its own row.
 */
const moments = Array.from({ length: 8 }, (_, i) => i / 8)
function film(file: string, skeleton: Skeleton, width = 390, height = 300) {
  const frames = Object.keys(skeleton.actions).flatMap((action) =>
    moments.map((moment) => [`${action} ${moment}`, pose(skeleton, action, moment)] as const),
  )
  sheet(`${folder}/${file}.png`, Object.fromEntries(frames), { width, height, columns: 8, ground: 0.86 })
}
for (const name of ['Diplodocus', 'Triceratops']) {
  film(`${name}-adult`, fourLegged[name].adult)
  film(`${name}-baby`, fourLegged[name].baby, 210, 170)
}
film('Nimbosaurus-adult', nimbosaurus, 300, 250)
