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

/** A short run of pictures, played once around its place. Its end is always told, even when its files can't be had. */
export class Film extends Picture {
  private pictures: (Texture | undefined)[] = []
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
    loader.load(address, () => {
      const { frames = 0, atlas = '' } = loader.get<FilmFile>(address) ?? {}
      const pictures = address.replace(/[^/]*$/, atlas)
      const sheet = atlas.replace('.atlas', '')
      const play = () => this.play(Array.from({ length: frames }, (_, i) => loader.picture(`${sheet}/${i}.png`)))
      if (frames) loader.load(pictures, play)
      else play()
    })
  }

  private play(pictures: (Texture | undefined)[]): void {
    if (this.destroyed) return
    this.pictures = pictures
    this.start = clock.time
    this.texture = pictures[0]
    clock.frameLoop(1, this, this.turn)
  }

  private turn(): void {
    const picture = Math.floor((clock.time - this.start) / this.interval + 0.001)
    if (picture < this.pictures.length) this.texture = this.pictures[picture]
    else {
      clock.clear(this, this.turn)
      this.raise(PlayEvent.stopped)
    }
  }
}
