/*
 * Declares the components that windows and screens have in common: purses, alerts, frames and a
 * few panels. Small helpers build the recurring children, and the record at the end puts them
 * together under the names by which other components use them. Positions count from the pinned
 * point of the parent, and a size along a stretched side is added to the parent's, which is why
 * many are negative.
 */
import type { Point } from '../svg'
import { commonButtons } from './commonButtons'
import { corner, type Layout, middle } from './model'
import { button, child, filling, icon, pressed, says, spare, use, white, words } from './parts'

/** What every window and screen shares. */

/** An amount with its picture on the left and, where it can be bought, a plus on the right. */
const purse = (picture: string, second: boolean): Layout => {
  // Serves twice. With second it stays as n1, and n6 becomes a smaller copy of 14 x 14 at the
  // lower left. Without it n1 is left out and n6 takes over its place and size. The plus is there
  // in both cases.
  const glint = child('n1', icon('glint'), [46, 16], [22, 22])
  return button(
    [204, 64],
    [
      child('n2', { skin: 'counter' }, [110, 32], [172, 46]),
      child('n0', icon(picture), [32, 32], [60, 60]),
      ...(second ? [glint] : []),
      child('addIcon', { skin: 'plus' }, [181, 34], [44, 50]),
      child('label_number', white('0', 27), [108, 31], [96, 34]),
      { ...glint, name: 'n6', at: second ? [20, 44] : [46, 16], ...(second && { size: [14, 14] }) },
    ],
  )
}

/**
 * In a window 300 wide the ribbon is 296 wide; its height stays 84.
 */
const ribbon = (name: string) => child(name, { skin: 'title' }, [0, 2], [-4, 84], { pin: [0.5, 0], stretch: [1, 0] })
/**
 * The name matters to spotsIn in check.ts, which measures a child called title with the text that
 * the outer component passes in.
 */
const title = (text = '提示') => child('title', white(text, 31), [0, -6], [-170, 44], { pin: [0.5, 0], stretch: [1, 0] })
/**
 * upper and lower are the space kept free above and below the text. In WinBase_3, 200 high, 40 and
 * 104 leave 56 for it, and the sides keep 30 each.
 */
const content = (upper: number, lower: number, font = 25) =>
  child('content', words('', font), [30, upper], [-60, -upper - lower], { anchor: corner, stretch: [1, 1] })
/**
 * 68 x 74 stays above the 64 that check.ts asks of whatever can be tapped.
 */
const close = (name: string) => child(name, use('CloseBtn'), [-26, 26], [68, 74], { pin: [1, 0] })
const upper = { pin: [0.5, 0] as Point }
const below = { pin: [0.5, 1] as Point }
/**
 * x counts from the middle of the lower edge. In WinBase_4 the buttons stand at 88 and -88 with a
 * width of 160, which leaves 16 between them. The height of 66 just passes the check for fingers.
 */
const answer = (name: string, component: string, x: number, width: number) => child(name, { use: component }, [x, -70], [width, 66], below)

/**
 * The buttons are spread first, so an equal key further down would silently replace one. Numbers
 * under on are the pages of a controller that show a child: in DiscountLabel page 1 shows crown
 * and tribe, page 2 only the crown, page 3 only the tribe. UnansweredPanel waits on page 0 and
 * offers another try on page 1. The four pictures of WinBase_6 stand at x 166, 282, 398 and 514,
 * evenly around the middle of 680, so a fifth needs a new start and step.
 */
export const common: Record<string, Layout> = {
  ...commonButtons,
  AddCoinOnmainBtn: purse('coin', false),
  AddDiamondOnmainBtn: purse('gem', true),
  /** An alert is at least 300 x 200 and at most 450 x 350. */
  WinBase_3: {
    size: [300, 200],
    children: [filling('n7', { skin: 'panel' }), ribbon('n0'), title(), content(40, 104), answer('yesBtn', 'CommonBtn_1', 0, 168)],
  },
  WinBase_Glod: {
    size: [320, 240],
    controllers: ['c1'],
    children: [
      filling('n7', { skin: 'panel' }),
      ribbon('n0'),
      title('金币获得'),
      child('content', { text: '', font: 40, colour: '#ffe27a', align: 'left' }, [2, -24], [126, 56], { pin: middle, anchor: [0, 0.5] }),
      answer('yesBtn', 'CommonBtn_1', 0, 168),
      child('n8', { skin: 'beams' }, [-58, -24], [96, 96], { pin: middle }),
      child('n9', icon('coin'), [-58, -24], [72, 72], { pin: middle }),
      child('n10', icon('glint'), [-34, -48], [28, 28], { pin: middle }),
    ],
  },
  WinBase_4: {
    size: [400, 300],
    children: [
      filling('n8', { skin: 'panel' }),
      ribbon('n0'),
      title(),
      content(46, 108, 26),
      answer('yesBtn', 'CommonBtn_1', 88, 160),
      answer('noBtn', 'CommonBtn_2', -88, 160),
    ],
  },
  WinBase_6: {
    size: [680, 420],
    controllers: ['c1'],
    children: [
      filling('n0', use('WindowFrame')),
      title(),
      {
        ...content(150, 50),
        look: words(
          '和部落里的伙伴一起建设家园！\n捐献可得个人贡献和部落积分；\n用积分研究科技，用贡献买商品；\n参加部落活动，还能领宝箱！',
          27,
        ),
      },
      close('closeBtn'),
      ...['tribe', 'friends', 'tasks', 'gift'].map((picture, i) =>
        child(['n4', 'n5', 'n8', 'n9'][i], icon(picture), [166 + i * 116, 108], [78, 78], { on: { c1: 0 } }),
      ),
    ],
  },
  /** The ground of a window with the ribbon for its name, which reaches 38 above it; one for windows below a width of 480. */
  WindowFrame: { size: [700, 500], children: [filling('n0', { skin: 'panel' }), child('n1', { skin: 'title' }, [0, 4], [420, 84], upper)] },
  NarrowFrame: {
    size: [440, 320],
    children: [filling('n0', { skin: 'panel' }), child('n1', { skin: 'title' }, [0, 4], [-60, 84], { ...upper, stretch: [1, 0] })],
  },
  /** Plain frames. */
  WinBase_1: { size: [800, 520], children: [filling('bg', use('WindowFrame')), close('close')] },
  WinBase_2: {
    size: [800, 520],
    children: [filling('n0', use('WindowFrame')), child('backBtn', use('BackBtn'), [26, 26], [68, 74]), close('close')],
  },
  /** In a window that doesn't know yet what to show: on its way, or lost. */
  UnansweredPanel: {
    size: [460, 230],
    controllers: ['lostCtl'],
    children: [
      child('n0', icon('hatch'), [230, 66], [124, 124]),
      child('n1', words('马上就来…', 28), [230, 164], [440, 42], { on: { lostCtl: 0 } }),
      child('n2', words('网络开小差了，没有收到消息', 28), [230, 150], [440, 42], { on: { lostCtl: 1 } }),
      child('again', says('CommonBtn_1', '再试一次'), [230, 204], [180, 66], { on: { lostCtl: 1 } }),
    ],
  },
  /** A window that sells any number of one thing. */
  OneGoodShopWin: {
    size: [540, 432],
    children: [
      filling('n0', use('WindowFrame')),
      ...spare('dragArea', 'contentArea'),
      close('closeBtn'),
      child('n4', use('GoodStage'), [270, 164], [400, 240]),
      child('subtractBtn', use('FewerBtn'), [124, 252], [80, 86]),
      child('plusBtn', use('MoreBtn'), [416, 252], [80, 86]),
      { ...title('技能券'), name: 'titile' },
      child('value', white('10', 34), [270, 249], [150, 46]),
      child('buy', use('PriceBtn'), [270, 348], [260, 80]),
      child('n11', icon('gem'), [206, 344], [52, 52]),
      child('price', white('10', 34), [294, 344], [120, 46]),
      child('loader', icon('skillpoint'), [270, 130], [130, 130]),
    ],
  },
  /** Light behind what is sold, and a bar for how much of it. */
  GoodStage: {
    size: [400, 240],
    children: [child('n0', { skin: 'beams' }, [200, 86], [190, 190]), child('n1', { skin: 'counter' }, [200, 208], [250, 58])],
  },
  /** The price lies over it. */
  PriceBtn: button([260, 80], pressed({ skin: 'button', colour: 'green' })),
  /** What a card (vip1) and a tribe (tech) take off a price and a time. */
  DiscountLabel: {
    size: [136, 32],
    controllers: ['c1'],
    children: [
      filling('n0', { skin: 'tag' }),
      child('goldval', white('-0%', 17), [43, 16], [44, 22]),
      child('n3', icon('coin'), [17, 16], [20, 20]),
      child('n4', icon('clock'), [78, 16], [20, 20]),
      child('timeval', white('-0%', 17), [105, 16], [44, 22]),
      child('vip1', icon('crown'), [30, -5], [24, 24], { on: { c1: [1, 2] } }),
      child('tech', icon('tribe'), [50, -5], [24, 24], { on: { c1: [1, 3] } }),
      child('vip1_2', icon('crown'), [92, -5], [24, 24], { on: { c1: [1, 2] } }),
      child('tech_2', icon('tribe'), [112, -5], [24, 24], { on: { c1: [1, 3] } }),
    ],
  },
}
