import type { Answer, Handler } from './events'

/** The fixed time step: milliseconds of a logical frame. Frame counts are rules of the game, so every screen has sixty a second. */
export const frameTime = 1000 / 60
/** A slow screen has its missed frames made up, but never more than these at a time. */
const mostFrames = 15

interface Timer {
  owner: object | null
  call: () => void
  /** The callback that, with the owner, is the key; none for a plain delayed call. */
  key?: Handler
  /** In frames or in milliseconds of the clock's own time. */
  due: number
  period: number
  inFrames: boolean
  repeats: boolean
  order: number
  gone: boolean
}

/** Ends a delayed call that hasn't come yet. */
export type Cancel = () => void

/**
 * The frame clock: timers, tweens and scripts live by it. It runs with the screen, stands still while the page is hidden,
 * and can be stepped by hand, so that a test plays an hour in a moment.
 */
export class Clock {
  /** Logical frames since the start. */
  frame = 0
  /** Added to the device time, to try the game on other dates. */
  shift = 0
  /** Measures all that a refresh of the screen brings. */
  meter?: { begin(): void; end(): void }
  private timers: Timer[] = []
  private readonly steps = new Set<(time: number) => void>()
  private orders = 0
  /** The device time of some frame, from which a clock stepped by hand counts on. */
  private known = { time: Date.now(), frame: 0 }
  private running = false
  private last = 0
  private owed = 0

  /** Milliseconds of play since the start; tweens and delays follow it. */
  get time(): number {
    return this.frame * frameTime
  }

  /** The device time in whole ms since 1970, the same all through a frame. */
  get now(): number {
    if (this.running) return document.hidden ? Date.now() + this.shift : this.known.time
    return this.known.time + Math.round((this.frame - this.known.frame) * frameTime)
  }

  /** Sets the device time of a clock that is stepped by hand. */
  set now(time: number) {
    this.known = { time, frame: this.frame }
  }

  /** Follows the screen from now on; `draw` runs after the frames of each refresh. */
  run(draw: () => void): void {
    this.running = true
    this.last = performance.now()
    document.addEventListener('visibilitychange', () => {
      this.last = performance.now()
      // Whoever hears of the return asks for the time before the next frame has come.
      this.now = Date.now() + this.shift
    })
    const refresh = (moment: number) => {
      requestAnimationFrame(refresh)
      this.meter?.begin()
      this.follow(moment)
      draw()
      this.meter?.end()
    }
    requestAnimationFrame(refresh)
  }

  /** Lets frames pass by hand. */
  step(frames = 1): void {
    for (let i = 0; i < frames; i++) this.tick()
  }

  /** Lets milliseconds pass by hand. */
  play(ms: number): void {
    this.step(Math.ceil(ms / frameTime - 1e-6))
  }

  /** Runs in every frame, before the timers, until the returned function is called. */
  everyFrame(call: (time: number) => void): Cancel {
    this.steps.add(call)
    return () => this.steps.delete(call)
  }

  /** Once after some milliseconds, in a later frame. Owner and callback are the key: the same pair replaces its pending call. */
  once<const Bound extends readonly unknown[]>(ms: number, owner: object | null, key: Answer<[], Bound>, ...args: Bound): void {
    this.keyed(ms, false, false, owner, key, args)
  }

  /** Every so many milliseconds, first after one period. */
  loop<const Bound extends readonly unknown[]>(ms: number, owner: object | null, key: Answer<[], Bound>, ...args: Bound): void {
    this.keyed(ms, false, true, owner, key, args)
  }

  /** As `once`, counted in frames. */
  frameOnce<const Bound extends readonly unknown[]>(frames: number, owner: object | null, key: Answer<[], Bound>, ...args: Bound): void {
    this.keyed(frames, true, false, owner, key, args)
  }

  /** As `loop`, counted in frames. */
  frameLoop<const Bound extends readonly unknown[]>(frames: number, owner: object | null, key: Answer<[], Bound>, ...args: Bound): void {
    this.keyed(frames, true, true, owner, key, args)
  }

  clear(owner: object | null, key: Handler): void {
    this.end((timer) => timer.owner === owner && timer.key === key)
  }

  clearAll(owner: object): void {
    this.end((timer) => timer.owner === owner)
  }

  /** A plain delayed call without a key, in a later frame. It outlives its scene and must then do no harm. */
  delay(ms: number, call: () => void): Cancel {
    return this.plain(ms, false, call)
  }

  /** As `delay`, counted in frames. */
  delayFrames(frames: number, call: () => void): Cancel {
    return this.plain(frames, true, call)
  }

  /** How many calls are waiting. */
  get pending(): number {
    return this.timers.length
  }

  private follow(moment: number): void {
    this.owed += moment - this.last
    this.last = moment
    // Rounding gives one frame for each refresh of an ordinary screen, however unevenly these come.
    const due = Math.round(this.owed / frameTime)
    this.owed = due > mostFrames ? 0 : this.owed - due * frameTime
    this.now = Date.now() + this.shift
    this.step(Math.min(due, mostFrames))
  }

  private tick(): void {
    this.frame++
    for (const call of this.steps) guarded(call, this.time)
    const due = this.timers.filter((timer) => this.isDue(timer))
    if (due.length > 1) due.sort((one, other) => this.moment(one) - this.moment(other) || one.order - other.order)
    for (const timer of due) {
      if (timer.gone) continue
      if (timer.repeats) timer.due = (timer.inFrames ? this.frame : this.time) + timer.period
      else timer.gone = true
      guarded(timer.call)
    }
    if (due.some(({ gone }) => gone)) this.timers = this.timers.filter(({ gone }) => !gone)
  }

  /** A little early counts: frames and milliseconds are added up with rounding errors. */
  private isDue({ due, inFrames, gone }: Timer): boolean {
    return !gone && due <= (inFrames ? this.frame : this.time + 0.01)
  }

  private moment({ due, inFrames }: Timer): number {
    return inFrames ? due * frameTime : due
  }

  private keyed(wait: number, inFrames: boolean, repeats: boolean, owner: object | null, key: Handler, args: readonly unknown[]): void {
    this.clear(owner, key)
    this.add(wait, inFrames, repeats, owner, () => key.apply(owner, args as never[]), key)
  }

  private plain(wait: number, inFrames: boolean, call: () => void): Cancel {
    const timer = this.add(wait, inFrames, false, null, call)
    return () => this.end((one) => one === timer)
  }

  private add(wait: number, inFrames: boolean, repeats: boolean, owner: object | null, call: () => void, key?: Handler): Timer {
    // Never within the frame that asks for it.
    const period = inFrames ? Math.max(1, wait) : wait
    const due = (inFrames ? this.frame : this.time) + period
    const timer = { owner, key, call, due, period, inFrames, repeats, order: this.orders++, gone: false }
    this.timers.push(timer)
    return timer
  }

  private end(fits: (timer: Timer) => boolean): void {
    // Every object that is destroyed asks, and few have a timer.
    if (!this.timers.some(fits)) return
    for (const timer of this.timers) timer.gone ||= fits(timer)
    this.timers = this.timers.filter(({ gone }) => !gone)
  }
}

/** Runs something whose failure must not stop the rest, and reports it. */
export function guarded<Values extends unknown[]>(call: (...values: Values) => void, ...values: Values): void {
  try {
    call(...values)
  } catch (error) {
    reportError(error)
  }
}

export const clock = new Clock()
