import { ImageSource, Spritesheet, type SpritesheetData, Texture } from 'pixi.js'
import { guarded } from './clock'
import { download, silent } from './download'

/** Exponential backoff: the seconds after which a failed download is tried again, since most bad lines are back by then. */
const pauses = [0.25, 0.5, 1, 2, 4]

type Kind = 'picture' | 'data' | 'bytes'
const endings: Record<string, Kind> = {
  png: 'picture',
  jpg: 'picture',
  json: 'data',
  atlas: 'data',
  ani: 'data',
  scene: 'data',
  bin: 'bytes',
  mp3: 'bytes',
  ogg: 'bytes',
  wav: 'bytes',
  woff2: 'bytes',
}
const kindByType = (type: string): Kind => (type.startsWith('image/') ? 'picture' : type.includes('json') ? 'data' : 'bytes')
/** Avatars and the like have no ending, so the server says what they are. */
const kindOf = (address: string, type: string) => endings[address.match(/\.(\w+)(?:[?#].*)?$/)?.[1] ?? ''] ?? kindByType(type)

/** Pixels of a single picture of ours for each pixel of the stage; the file has no place for it. */
const densityOf = (address: string) => (/^[^:]*\/(icons|fonts|plat)\//.test(address) ? 1.5 : 1)

/** Pixels of the sides up to which a single picture is kept in all smaller sizes, too. */
const largestPortrait = 256

/** Where a file lies, whatever page asks for it. */
const urlOf = (address: string) => new URL(address, new URL(import.meta.env.BASE_URL, location.href)).href

async function pictureOf(data: Blob, address: string): Promise<Texture> {
  const image = new Image()
  image.src = URL.createObjectURL(data)
  try {
    await new Promise((done, fail) => Object.assign(image, { onload: done, onerror: fail }))
  } finally {
    URL.revokeObjectURL(image.src)
  }
  const source = new ImageSource({
    resource: image,
    resolution: densityOf(address),
    label: address,
    // Players' pictures come in any size and are shown small, where round ones would have stepped edges.
    autoGenerateMipmaps: Math.max(image.width, image.height) <= largestPortrait,
  })
  // PixiJS would take it off the card after a minute out of sight; the stage does so only for want of room.
  source.autoGarbageCollect = false
  return new Texture({ source, label: address })
}

/** Nothing if there is no such file; some servers then answer with a page. */
async function read(reply: Response, address: string): Promise<Blob | Uint8Array | object | undefined> {
  const type = reply.headers.get('content-type') ?? ''
  if (reply.status === 404 || reply.status === 410 || type.startsWith('text/html')) return undefined
  if (!reply.ok) throw new Error(`${address}: ${reply.status}`)
  const kind = kindOf(address, type)
  if (kind === 'data') return reply.json()
  return kind === 'picture' ? reply.blob() : new Uint8Array(await reply.arrayBuffer())
}

const isAtlas = (file: unknown): file is SpritesheetData => !!(file as SpritesheetData)?.frames && !!(file as SpritesheetData).meta?.image

/** Fetches files and keeps them under the exact address by which they were asked for. */
export class Loader {
  private readonly files = new Map<string, unknown>()
  private readonly coming = new Map<string, Promise<void>>()
  /** The frames of each loaded atlas, by file name. */
  private readonly sheets = new Map<string, Record<string, Texture>>()
  private versions: Record<string, string> = {}
  private atlases: Record<string, string> = {}

  /** `done` runs once, after this call has returned, whether all has come or not; `progress` hears the part that is through, from 0 to 1. */
  load(addresses: string | readonly string[], done?: () => void, progress?: (part: number) => void): void {
    const all = [addresses].flat()
    let through = 0
    const each = all.map(async (address) => {
      await this.bring(address)
      through++
      guarded(() => progress?.(through / all.length))
    })
    Promise.all(each).then(() => done && guarded(done))
  }

  /** As `load`, for those who await it. */
  loaded(addresses: string | readonly string[]): Promise<void> {
    return new Promise((done) => this.load(addresses, done))
  }

  /** The downloads that haven't ended yet. */
  get underWay(): Promise<void>[] {
    return [...this.coming.values()]
  }

  /** What has come: a texture, data or bytes; nothing if it is missing. */
  get<T>(address: string): T | undefined {
    return this.files.get(address) as T | undefined
  }

  /** The data in a file of bytes. */
  unpack<T>(address: string): T | undefined {
    const bytes = this.get<Uint8Array<ArrayBuffer>>(address)
    return bytes && JSON.parse(new TextDecoder().decode(bytes))
  }

  /** Forgets a file; it is fetched anew when it is asked for again. Whatever still shows it goes on doing so. */
  drop(address: string): void {
    const file = this.files.get(address)
    if (file instanceof Texture) file.source.unload()
    if (isAtlas(file)) this.sheets.delete(sheetOf(address))
    this.files.delete(address)
    this.coming.delete(address)
  }

  /** A picture that is there: a file, or a frame of an atlas as "SHEET/FILE.png". */
  picture(address: string): Texture | undefined {
    const frame = this.frame(address)
    const file = frame ?? this.files.get(address)
    return file instanceof Texture ? file : undefined
  }

  /** As `load` for one picture of any kind. */
  loadPicture(address: string, done: (picture: Texture | undefined) => void): void {
    const isFrame = this.sheets.has(folderOf(address))
    this.load(isFrame ? [] : (this.atlases[address] ?? address), () => done(this.picture(address)))
  }

  /** Takes over which files have a version in their name: `{ address: address with version }`. Without the file nothing has. */
  enableVersions(address: string, ready: () => void): void {
    this.load(address, () => {
      this.versions = this.get(address) ?? {}
      ready()
    })
  }

  /** Takes over in which atlas a frame is found that is asked for before its atlas: `{ frame: address of the atlas }`. */
  enableAtlases(address: string, ready: () => void): void {
    this.load(address, () => {
      this.atlases = this.get(address) ?? {}
      ready()
    })
  }

  private frame(address: string): Texture | undefined {
    return this.sheets.get(folderOf(address))?.[address.slice(address.indexOf('/') + 1)]
  }

  /** Whoever asks for a file that is on its way waits for the same download. */
  private bring(address: string): Promise<void> {
    const known = this.coming.get(address)
    if (known) return known
    if (this.files.has(address)) return Promise.resolve()
    const way = this.fetch(address).then((file) => {
      // It may have been dropped meanwhile.
      if (this.coming.get(address) !== way) return
      this.coming.delete(address)
      if (file !== undefined) this.files.set(address, file)
    })
    this.coming.set(address, way)
    return way
  }

  private async fetch(address: string, [pause, ...later] = pauses, wasSilent = false): Promise<unknown> {
    try {
      const file = await download(urlOf(this.versions[address] ?? address), (reply) => read(reply, address))
      if (file instanceof Blob) return await pictureOf(file, address)
      return isAtlas(file) ? await this.cut(file, address) : file
    } catch (error) {
      // Silence takes long, and the player should hear of a dead line.
      if (!pause || (wasSilent && error === silent)) return undefined
      await new Promise((done) => setTimeout(done, 1000 * pause))
      return this.fetch(address, later, error === silent)
    }
  }

  /** Makes the frames of an atlas known; without its page it counts as missing. */
  private async cut(atlas: SpritesheetData, address: string): Promise<SpritesheetData | undefined> {
    const page = address.slice(0, address.lastIndexOf('/') + 1) + atlas.meta.image
    await this.bring(page)
    const texture = this.get<Texture>(page)
    if (!texture) return undefined
    this.sheets.set(sheetOf(address), new Spritesheet({ texture, data: atlas }).parseSync())
    return atlas
  }
}

const folderOf = (address: string) => address.slice(0, address.indexOf('/'))
const sheetOf = (address: string) => address.match(/([^/]*)\.\w+(?:[?#].*)?$/)?.[1] ?? address

export const loader = new Loader()
