import { Application, Assets, type Container, Rectangle, type WebGLRenderer } from 'pixi.js'
import { Card } from './card'
import { clock, guarded } from './clock'
import { EngineEvent } from './events'
import { makeWayForKeyboard } from './keyboard'
import { loader } from './loader'
import { Node } from './node'
import { askToTurn, sayImpossible } from './notice'
import { stageHeightOn, stageWidth } from './stageSize'
import { Touches, wheelNotch } from './touch'
import { writeWords } from './writing'

/** Sharper than this a phone doesn't show it, but pays for it. */
const densest = 2
const sky = '#5cc8e8'
const margin = '#1d140c'
/** Clear of a phone's notch and of the bar at its lower edge. */
const safeArea = ['top', 'right', 'bottom', 'left'].map((side) => `${side}:env(safe-area-inset-${side},0px)`).join(';')

/** The root of all that is shown. It can be built on before it is opened; then it draws. */
export class Stage extends Node {
  readonly touches = new Touches(this)
  /** Once it is open; only for the engine and measurements. */
  card?: Card
  private app?: Application
  private ground?: HTMLElement
  private opening?: Promise<void>

  constructor() {
    super()
    this.width = stageWidth
    this.height = 750
    this.name = 'stage'
    this.onStage = true
    this.hitArea = () => true
  }

  /**
   * Draws into an element of the page, and follows its shape from now on; opening it again changes nothing. Where the browser has no
   * WebGL the page says so, and this throws.
   */
  open(place: HTMLElement = document.body): Promise<void> {
    this.opening ??= this.start(place)
    return this.opening
  }

  private async start(place: HTMLElement): Promise<void> {
    const ground = place.appendChild(document.createElement('div'))
    ground.style.cssText = `position:absolute;inset:0;background:${margin}`
    const field = ground.appendChild(document.createElement('div'))
    field.style.cssText = `position:absolute;${safeArea};overflow:clip`
    this.ground = ground
    // As bitmaps, pictures would take their whole memory when they are loaded instead of when they are first drawn.
    Assets.setPreferences({ preferCreateImageBitmap: false })
    const app = new Application()
    try {
      await app.init({
        preference: ['webgl'],
        width: this.width,
        height: this.height,
        antialias: false,
        autoStart: false,
        background: sky,
        eventFeatures: { move: false, click: false, wheel: false, globalMove: false },
      })
    } catch (error) {
      // Without WebGL nothing can be drawn here. Otherwise a part of the renderer hasn't come.
      if (!document.createElement('canvas').getContext('webgl')) sayImpossible(ground)
      throw error
    }
    app.ticker.stop()
    app.stage.addChild(this.view)
    app.canvas.style.cssText = 'position:absolute;touch-action:none;user-select:none;outline:none'
    field.append(app.canvas)
    this.app = app
    this.card = new Card(app.renderer as WebGLRenderer)
    const { canvas } = app
    const request = askToTurn(ground)
    const follow = () => {
      if (makeWayForKeyboard(field, canvas)) return
      request.style.display = field.clientWidth < field.clientHeight ? 'flex' : 'none'
      this.setHeight(stageHeightOn(field.clientWidth, field.clientHeight))
      this.fit(field)
      // A canvas is empty after a change of its size.
      this.draw()
    }
    follow()
    new ResizeObserver(follow).observe(field)
    this.listen(canvas)
  }

  /** From now on everything moves with the screen. */
  run(): void {
    clock.run(() => this.draw())
  }

  draw(): void {
    writeWords()
    this.app?.render()
    this.card?.afterDrawing()
  }

  /** Gets loaded picture files ready over the next frames, so that their first drawing doesn't hold one up. */
  prepare(addresses: readonly string[]): void {
    this.card?.prepare(addresses.flatMap((address) => loader.picture(address) ?? []))
  }

  get canvas(): HTMLCanvasElement | undefined {
    return this.app?.canvas
  }

  override destroy(): void {
    super.destroy()
    this.ground?.remove()
    this.app?.destroy(true)
    this.app = this.card = undefined
  }

  /** Only for the engine, the kit and measurements. */
  get renderer() {
    return this.app?.renderer
  }

  /** Draws an object and all that it holds, on the stage or not, into a PNG, as Base64 text. */
  async picture(node: { view: Container }, width = stageWidth, height = 750): Promise<string> {
    if (!this.app) throw new Error('The stage is not open.')
    writeWords()
    const frame = new Rectangle(0, 0, width, height)
    const address = await this.app.renderer.extract.base64({ target: node.view, frame, resolution: 1, format: 'png', quality: 1 })
    return address.slice(address.indexOf(',') + 1)
  }

  private setHeight(height: number): void {
    const higher = height - this.height
    if (!higher) return
    this.height = height
    const tell = (node: Node) => {
      guarded(() => node.raise(EngineEvent.resized, higher))
      for (const child of [...node.children]) tell(child)
    }
    tell(this)
  }

  /** As large as the field allows, in the middle of it. */
  private fit(place: HTMLElement): void {
    const scale = Math.min(place.clientWidth / this.width, place.clientHeight / this.height)
    const density = Math.min(densest, Math.max(1, scale * devicePixelRatio))
    this.app?.renderer.resize(this.width, this.height, density)
    const { style } = this.app?.canvas ?? {}
    if (!style) return
    const [width, height] = [this.width * scale, this.height * scale]
    style.width = `${width}px`
    style.height = `${height}px`
    style.left = `${(place.clientWidth - width) / 2}px`
    style.top = `${(place.clientHeight - height) / 2}px`
  }

  private listen(canvas: HTMLCanvasElement): void {
    const { touches } = this
    const at = ({ clientX, clientY }: MouseEvent): [number, number] => {
      const { left, top, width, height } = canvas.getBoundingClientRect()
      return [((clientX - left) * this.width) / width, ((clientY - top) * this.height) / height]
    }
    canvas.addEventListener('pointerdown', (event) => {
      // Moves and the release come here also from outside the picture.
      canvas.setPointerCapture(event.pointerId)
      touches.down(...at(event), event.pointerId)
    })
    canvas.addEventListener('pointermove', (event) => touches.move(...at(event), event.pointerId))
    canvas.addEventListener('pointerup', (event) => touches.up(...at(event), event.pointerId))
    canvas.addEventListener('pointercancel', (event) => touches.up(...at(event), event.pointerId, true))
    canvas.addEventListener('contextmenu', (event) => event.preventDefault())
    canvas.addEventListener(
      'wheel',
      (event) => {
        event.preventDefault()
        // A notch is 100 px or 3 lines, by browser and system.
        const notches = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? event.deltaY / 100 : event.deltaY / 3
        touches.wheel(...at(event), -wheelNotch * notches)
      },
      { passive: false },
    )
  }
}

export const stage = new Stage()
