import { corner, type Layout, middle } from './model'
import { child, filling, icon, use, white, words } from './parts'

const cover = { anchor: middle, pin: middle }

/** What shows while the game loads, and on the way to a park. */
export const loading: Record<string, Layout> = {
  GameLoadingScene: {
    size: [1334, 750],
    transitions: {
      move: [
        {
          child: 'aniSp',
          place: [corner, [0, 40], corner],
          lasts: [600, 600],
          ease: 'both',
          labels: ['start', 'middle', 'end'],
        },
      ],
    },
    children: [
      child('n0', icon('gate'), corner, [1334, 1000], cover),
      child('n1', white('恐龙乐园', 54), [0, -166], [320, 70], { pin: middle }),
      child('bar', use('GameLoadingBar'), [0, -64], [640, 52], { pin: [0.5, 1] }),
      child('aniSp', icon('arrow'), [0, -300], [80, 80], { pin: [0.5, 1], hidden: true }),
    ],
  },
  GameLoadingBar: {
    size: [640, 52],
    children: [
      filling('n0', { skin: 'progress' }),
      child('bar', { skin: 'filling', colour: 'orange' }, [5, 5], [-10, -10], { anchor: corner, stretch: [1, 1] }),
      child('title', white('', 27), [0, -1], [300, 36], { pin: middle }),
    ],
  },
  /** The running dinosaur stands on half the width and three quarters of the height: there the strip of paper begins. */
  VisitLoadingScene: {
    size: [1334, 750],
    children: [
      child('n0', icon('journey'), corner, [1440, 1080], { anchor: [0.5, 0.696], pin: [0.5, 0.75] }),
      child('tips', words('', 29), [0, 54], [660, 76], { pin: [0.5, 0.75] }),
    ],
  },
}
