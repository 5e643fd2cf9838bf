/*
 * Draws the catalogued screens and saves them as PNG files, all of it at the top level, so
 * importing the module already writes. Each screen is put together as one SVG string by picture
 * and handed to save. After the usual stage come other heights, then a sheet of buttons and one of
 * transitions, each step obeying the same list of wanted names.
 */
import { sheet } from '../sheet'
import { type Point, place } from '../svg'
import { draw, type State } from './draw'
import { layouts } from './index'
import { type Screen, screens } from './screens'
import { save as write } from './show'
import { paint } from './skins'
import { drawer } from './states'

/** Writes each screen as a picture: `sheets.ts` for all, `sheets.ts home,visit` for some. */
const save = (name: string, size: Point, content: string) => write(`art/layouts/sheets/${name}.png`, size, content)

/** What a screen shows at a height: what lies behind, the component, a darker layer and the windows above it. */
function picture({ component, behind, state = {}, above = [], dim, front }: Screen, size: Point): string {
  // A window's point is its middle, while place wants the upper left corner: 342 x 48 at 667, 325
  // starts at 496, 301. Without a size of its own it takes the one from its layout.
  const windows = above.map(({ component: name, at: [x, y], size: own = layouts[name].size, state: set }) =>
    place(x - own[0] / 2, y - own[1] / 2, draw(name, own, set)),
  )
  // SVG paints in the order of the text, so this order decides what covers what.
  return (
    (behind?.(size) ?? '') +
    draw(component, size, state) +
    (front?.(size) ?? '') +
    (dim ? paint({ skin: 'dim' }, size) : '') +
    windows.join('')
  )
}

/**
 * Without an argument this stays undefined and everything is written. Names are compared exactly,
 * so put no spaces after the commas; an unknown name is passed over silently.
 */
const wanted = process.argv[2]?.split(',')
for (const [name, screen] of Object.entries(screens))
  if (!wanted || wanted.includes(name)) save(name, [1334, 750], picture(screen, [1334, 750]))

/** The home screen and the loading screens on the widest and the highest device. */
for (const name of ['home', 'full', 'drawer', 'loading', 'travelling'])
  for (const height of [620, 1000])
    if (!wanted || wanted.includes(name)) {
      // The state is taken out so that the drawer's changes for this height can be laid over it;
      // the drawer screen itself was made for 750.
      const { state, ...screen } = screens[name]
      // Asking for home therefore writes home, home-620 and home-1000.
      save(
        `${name}-${height}`,
        [1334, height],
        picture({ ...screen, state: { ...state, ...drawer(name === 'drawer', height) } }, [1334, height]),
      )
    }

/** Every button with all it can show. */
const samples: State = {
  '': { pages: { freeCtl: 1 } },
  price: '1.2万',
  leftTime: '1小时20分',
  leftTimes: '剩余3次',
  cost_time: '2时30分',
  need_keepers: '2',
  collectedCoins: '1280',
  label_number: '12.8万',
  task_number: '5',
  freeCount: '3',
  time: '1:02:05',
  discountLabel: { shown: true, pages: { c1: 1 } },
}
/**
 * Wider buttons would not fit the cells of 236.
 */
const buttons = Object.entries(layouts).filter(([, { button, size }]) => button && size[0] <= 230)
// Each button is shifted so that the middle of its lower edge lies on the origin.
if (!wanted || wanted.includes('buttons'))
  sheet(
    'art/layouts/sheets/buttons.png',
    Object.fromEntries(buttons.map(([name, { size }]) => [name, place(-size[0] / 2, -size[1], draw(name, size, samples))])),
    { width: 236, height: 190, columns: 10 },
  )

/** Transitions at eight moments, one below the other. */
const movements: Record<string, readonly [component: string, transition: string, length: number, state?: State]> = {
  reduceHp: ['DinosaurFightCell', 'reduceHp', 800, { reduceValue: '-640' }],
  shake: ['ActivityBox', 'shake', 470],
  rotationAni: ['HomePiggyBankBtn', 'rotationAni', 470],
  scaleBtn: ['HomeFinishNowBtn', 'scaleBtn', 900, { price: '27', leftTime: '1小时' }],
  GuideArrow: ['GuideArrow', 't0', 760],
  ScaleOut: ['HomePanel_right', 'ScaleOut', 300, { tipWin: true, 'tipWin.n1': '孵化中心建好了！', promptBtn: true }],
}
if (!wanted || wanted.includes('movements')) {
  const rows = Object.values(movements).map(([component, transition, length, state = {}], row) =>
    Array.from({ length: 8 }, (_, i) => {
      const { size } = layouts[component]
      // Fits the component into 230 of a 250 cell and never enlarges it: 460 x 115 is halved.
      const scale = Math.min(1, 230 / size[0], 230 / size[1])
      // Dividing by 7 makes the eighth moment the very end: 0, 100, 200 up to 700 for a length of
      // 700.
      const running = { ...state, '': { running: { [transition]: (i * length) / 7 } } }
      return place(i * 250 + 125 - (size[0] * scale) / 2, row * 250 + 125 - (size[1] * scale) / 2, draw(component, size, running), scale)
    }).join(''),
  )
  // Eight cells of 250 make the width of 2000; six movements make it 1500 high.
  save('movements', [2000, 250 * rows.length], `<rect width="100%" height="100%" fill="#96d666"/>${rows.join('')}`)
}
