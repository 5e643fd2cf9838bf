/*
 * Sorts the paths under res/ into gallery entries by their endings and folders. Nothing is loaded
 * while the entries are listed: the maker behind an entry loads its files when it is called, and
 * then builds the pieces or buttons. Atlases and films share the way in which frames become
 * pieces.
 */
import { Film, loader, Node, Picture, PlayEvent, Skeleton, type SkeletonTemplate, sounds } from '../../src/engine'
import type { Entry, Exhibit, Piece } from './exhibit'

/**
 * "res/ani/lion_ske.bin" becomes "lion".
 */
const nameOf = (file: string) => file.replace(/.*\/|(_ske)?\.\w+$/g, '')
/**
 * "res/icons/food/a.png" becomes "icons/food", which byFolder turns into a name such as
 * "icons-food-pictures".
 */
const folderOf = (file: string) => file.replace(/^res\/|\/[^/]*$/g, '')

/** Atlases, single pictures by their folder, figures, films and sounds. */
export function fileEntries(files: string[]): Entry[] {
  const like = (pattern: RegExp) => files.filter((file) => pattern.test(file))
  const each = (group: string, all: string[], make: (file: string) => Promise<Exhibit>) =>
    all.map((file): Entry => ({ group, name: nameOf(file), make: () => make(file) }))
  const byFolder = (group: string, all: string[], make: (files: string[]) => Promise<Exhibit>) =>
    [...new Set(all.map(folderOf))].map(
      (folder): Entry => ({
        group,
        name: `${folder.replaceAll('/', '-')}-${group}`,
        make: () => make(all.filter((file) => folderOf(file) === folder)),
      }),
    )
  // A .json file counts as an atlas only if a .png of the same name lies beside it.
  const atlases = like(/\.json$/).filter((file) => files.includes(file.replace(/json$/, 'png')))
  // Leaves out the sheets of packages, films, figures and atlases, which would otherwise show up
  // again as single pictures.
  const singles = like(/\.png$/).filter((file) => !/^res\/(ui|ani)\/|_ske/.test(file) && !atlases.includes(file.replace(/png$/, 'json')))
  return [
    ...each('atlases', atlases, atlas),
    ...byFolder('pictures', singles, pictures),
    ...each('figures', like(/_ske\.bin$/), figure),
    ...each('films', like(/\.ani$/), film),
    ...byFolder('sounds', like(/\.(mp3|ogg|wav)$/), sound),
  ]
}

/**
 * The address must have been loaded before, since the texture is read at once. For a trimmed frame
 * the field is the part that is drawn, not the full original size.
 */
function picture(address: string): Piece {
  const node = new Picture().load(address)
  const { trim, orig } = node.texture!
  return { node, caption: nameOf(address), field: trim ?? orig }
}

async function pictures(files: string[]): Promise<Exhibit> {
  await loader.loaded(files)
  return { pieces: files.map(picture) }
}

async function atlas(file: string): Promise<Exhibit> {
  await loader.loaded(file)
  const { frames } = loader.get<{ frames: object }>(file)!
  // Numeric order puts frame 2 before frame 10.
  const names = Object.keys(frames).sort(new Intl.Collator('en', { numeric: true }).compare)
  return { pieces: names.map((frame) => picture(`${nameOf(file)}/${frame}`)) }
}

async function figure(file: string): Promise<Exhibit> {
  const template = await new Promise<SkeletonTemplate>((done) => Skeleton.load(file, done))
  const pieces = template.actions.map((action): Piece => {
    const node = new Skeleton(template)
    node.play(action)
    const take = template.take(action)!
    // Takes the corners at 21 moments from start to end, so for 1000 ms one every 50 ms. The field
    // then has room for the whole movement and not just for the first pose.
    const corners = Float32Array.from(Array.from({ length: 21 }, (_, i) => [...take.cornersAt((take.ms * i) / 20)]).flat())
    // Even places hold x, odd ones y. Sorting without a comparer is right only because this is a
    // Float32Array; a plain array would sort the numbers as text.
    const [xs, ys] = [0, 1].map((axis) => corners.filter((_, i) => i % 2 === axis).sort())
    return { node, caption: action, field: { x: xs[0], y: ys[0], width: xs.at(-1)! - xs[0], height: ys.at(-1)! - ys[0] } }
  })
  return { pieces }
}

async function film(file: string): Promise<Exhibit> {
  await loader.loaded(file)
  const frames = await atlas(`res/ani/${loader.get<{ atlas: string }>(file)!.atlas}`)
  const node = new Node()
  const play = () => {
    // A film plays once, so when it stops it is replaced by a new one to keep the piece moving.
    const once = node.add(new Film(file))
    once.once(PlayEvent.stopped, null, () => {
      once.destroy()
      play()
    })
  }
  play()
  // The film gets the field of its widest frame. There must be at least one frame, as reduce has
  // no starting value.
  const widest = frames.pieces.reduce((one, other) => (other.field.width > one.field.width ? other : one))
  return { pieces: [{ node, caption: nameOf(file), field: widest.field }, ...frames.pieces] }
}

async function sound(files: string[]): Promise<Exhibit> {
  const play = (file: string) => () => {
    // Stops the clicked sound as well, so a second click starts it afresh.
    for (const other of files) sounds.stop(other)
    sounds.play(file)
  }
  return { pieces: [], actions: Object.fromEntries(files.map((file) => [nameOf(file), play(file)])) }
}
