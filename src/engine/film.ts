import type { Texture } from 'pixi.js'
import { clock } from './clock'
import { loader } from './loader'
import { Picture } from './picture'
import { PlayEvent } from './skeleton'

/** What stands in a file NAME.ani: how many pictures, and the atlas beside it that holds them as "0.png", "1.png" … */
export interface FilmFile {
  frames: number
  atlas: string
}

type Pictures = readonly (Texture | undefined)[]

/** The films that have come whole. A fight plays the same few again and again. */
const complete = new Map<string, Pictures>()

function loadFilm(address: string, done: (pictures: Pictures) => void): void {
  loader.load(address, () => {
    const { frames = 0, atlas = '' } = loader.get<FilmFile>(address) ?? {}
    if (!frames) return done([])
    const sheet = atlas.replace('.atlas', '')
    loader.load(address.replace(/[^/]*$/, atlas), () => {
      const pictures = Array.from({ length: frames }, (_, i) => loader.picture(`${sheet}/${i}.png`))
      if (pictures.every(Boolean)) complete.set(address, pictures)
      done(pictures)
    })
  })
}

/** A short run of pictures, played once around its place. Its end is always told, even when its files can't be had. */
export class Film extends Picture {
  private pictures: Pictures = []
  private start = 0

  constructor(
    address: string,
    x = 0,
    y = 0,
    scaleX = 1,
    /** Milliseconds for each picture. */
    private readonly interval = 50,
  ) {
    super()
    this.move(x, y).scale(scaleX, 1)
    const pictures = complete.get(address)
    if (pictures) this.play(pictures)
    else loadFilm(address, (loaded) => this.play(loaded))
  }

  private play(pictures: Pictures): void {
    if (this.destroyed) return
    this.pictures = pictures
    this.start = clock.time
    this.texture = pictures[0]
    clock.frameLoop(1, this, this.turn)
  }

  private turn(): void {
    const picture = Math.floor((clock.time - this.start) / this.interval + 0.001)
    if (picture >= this.pictures.length) {
      clock.clear(this, this.turn)
      this.raise(PlayEvent.stopped)
    } else if (this.texture !== this.pictures[picture]) this.texture = this.pictures[picture]
  }
}
