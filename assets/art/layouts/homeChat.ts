/*
 * Describes the chat panel with its parts and the strip for congratulations. Two controllers steer
 * the chat independently: `channelCtl` picks which of the two message lists shows, and `stausCtl`
 * switches between the opened controls on page 0 and the button that opens them on page 1. The
 * lists have no rows of their own; the state supplies them, and each is drawn as a HomeChatItem
 * with its own state. The congratulations are separate labels in an inner container, which the
 * strip around it clips at its edges.
 */
import type { Point } from '../svg'
import { corner, type Layout, middle, type Words } from './model'
import { button, child, empty, filling, holding, icon, named, pressed, use, white, worded, words } from './parts'

/** Chat and the line of congratulations. The chat stands on the home screen at 0.8 of its size. */

const list = (name: string, page: number) =>
  child(name, { list: 'HomeChatItem', flow: 'down', gap: 0 }, [16, 42], [510, 105], { anchor: corner, on: { channelCtl: page } })

/** The game puts these side by side. */
const cheering = (text: string, colour = 'white'): Words => ({ ...words(text, 22, colour), autoSize: 'both' })

/** The column on the right: two arrows and the sending button, or the one that opens the panel. */
const onRight = { pin: [1, 1] as Point }
/**
 * With the pin at the lower right corner, positions count from there and negative numbers lead
 * inwards: in a panel of 620 by 152, `send` at [-46, -48] has its middle at (574, 104). The arrows
 * at y -326 and -226 lie above the upper edge at that height and come inside once the panel is
 * taller. `openBtn` uses the same pin but page 1, so it takes over the column when these leave.
 */
const opened = { ...onRight, on: { stausCtl: 0 } }

/**
 * In HomeChatSendBtn the map adds `sendCtl` to the pages that `pressed` already set; replacing
 * `on` instead would lose the change between its pictures. On page 1 of `sendCtl` the locked face
 * takes their place, while the word stays. In HomeChatItem the button `addFriendBtn` has the same
 * place and size as `name` and draws nothing, so the name shows through; the two have to be moved
 * and resized together. The buttons at x 122.5 and 277.5 lie evenly about the middle of the 400
 * wide panel, 77.5 to either side.
 */
export const homeChat: Record<string, Layout> = {
  HomePanel_Chat: {
    size: [620, 152],
    controllers: ['channelCtl', 'stausCtl'],
    children: [
      child('n11', { skin: 'glass' }, [0, 33], [0, -17], { anchor: corner, stretch: [1, 1] }),
      child('n0', empty, corner, [10, 10]),
      child('send', use('HomeChatSendBtn'), [-46, -48], [84, 84], opened),
      child('up', use('HomeChatArrowBtn'), [-46, -326], [80, 86], opened),
      child('down', use('HomeChatArrowBtn', 'down'), [-46, -226], [80, 86], opened),
      list('world_list', 0),
      list('union_list', 1),
      child('tab_world', use('HomeChatTab', 'world'), [77, 2], [105, 80]),
      child('tab_union', use('HomeChatTab', 'tribe'), [168, 2], [68, 80]),
      child('inputPanel', use('HomeChatInputPanel'), [16, 383], [510, 40], { anchor: corner, on: { stausCtl: 0 } }),
      child('addPanel', use('HomeChatAddFriendPanel'), corner, corner, { anchor: corner, stretch: [1, 1], hidden: true }),
      child('openBtn', use('HomeChatOpenBtn'), [-48, -57], [84, 104], { ...onRight, on: { stausCtl: 1 } }),
    ],
  },
  HomeChatTab: button(
    [105, 80],
    [
      child('n0', { skin: 'tab' }, [0, 26], [0, -31], { anchor: corner, stretch: [1, 1], on: { button: [0, 2] } }),
      child('n1', { skin: 'tab', chosen: true }, [0, 20], [0, -25], { anchor: corner, stretch: [1, 1], on: { button: [1, 3] } }),
      child('icon', icon('chat'), [0, 12], [42, 42], { pin: middle }),
    ],
    { reach: [6, 0] },
  ),
  HomeChatSendBtn: button(
    [84, 84],
    [
      ...pressed({ skin: 'button', colour: 'green' }).map((picture) => ({ ...picture, on: { ...picture.on, sendCtl: 0 } })),
      filling('n2', { skin: 'button', colour: 'locked' }, 0, { on: { sendCtl: 1 } }),
      child('n3', white('发送', 27), [42, 38], [80, 36]),
      child('n4', empty, [42, 40], [10, 10]),
      child('n5', empty, [42, 40], [10, 10]),
    ],
    { controllers: ['sendCtl'] },
  ),
  HomeChatArrowBtn: button([80, 86], [...pressed({ skin: 'disc', colour: 'orange' }), child('icon', icon('up'), [40, 38], [50, 50])]),
  HomeChatOpenBtn: named('chat', '聊天', 84),
  HomeChatInputPanel: {
    size: [510, 40],
    reach: [0, 20],
    children: [
      // Larger than its line, so that it can be read on a phone.
      child('n0', { skin: 'input' }, [0, -5], [0, 12], { anchor: corner, stretch: [1, 1] }),
      holding('input', child('inputLabel', words('', 25, 'brown', 'left'), [0, 5], [480, 33], { pin: middle })),
    ],
  },
  /** Its name can be tapped; the game places everything by the name's width. */
  HomeChatItem: {
    size: [510, 69],
    children: [
      // With larger letters its line would be higher, and the folded chat would cut the message above the last one.
      child('name', { text: '', font: 23, colour: '#ffffff', autoSize: 'both' }, [50, 16], [100, 31]),
      child('vip', icon('crown'), [130, 16], [47, 31], { hidden: true }),
      child('levelLabel', { text: '', font: 21, colour: '#9fe3ff', autoSize: 'both' }, [180, 16], [50, 28]),
      child('colon', { text: ':', font: 25, colour: '#ffffff', autoSize: 'both' }, [210, 16], [8, 31]),
      // Below the message, whose links come first.
      child('addFriendBtn', use('HomeChatNameBtn'), [50, 16], [100, 31]),
      holding(
        'markup',
        child('contextLabel', { text: '', font: 29, colour: '#FFF600', align: 'left', top: true }, [0, 32], [500, 36], { anchor: corner }),
      ),
      child('timeLabel', { text: '', font: 19, colour: '#e8d3b0', align: 'right' }, [506, 16], [90, 26], { anchor: [1, 0.5] }),
    ],
  },
  HomeChatNameBtn: button([100, 31], [filling('n0', empty)], { reach: [14, 25] }),
  HomeChatAddFriendPanel: {
    size: [620, 423],
    children: [child('btnPanel', use('HomeChatAddFriendButtonPanel'), corner, [400, 172], { pin: middle })],
  },
  HomeChatAddFriendButtonPanel: {
    size: [400, 172],
    children: [
      filling('n2', { skin: 'card' }),
      child('addFriendBtn', use('HomeChatAddFriendBtn'), [277.5, 127], [125, 62]),
      child('nameLabel', words('', 30), [200, 48], [340, 44]),
      child('visitBtn', use('HomeChatVisitBtn'), [122.5, 127], [125, 62]),
    ],
  },
  HomeChatAddFriendBtn: { ...worded('green', '加好友', [125, 62]), reach: [0, 9] },
  HomeChatVisitBtn: { ...worded('orange', '拜访', [125, 62]), reach: [0, 9] },
  HomePanel_Broadcast: {
    size: [450, 40],
    clip: 0,
    children: [
      filling('n0', { skin: 'glass' }),
      child('container', use('HomePanel_Broadcast_InnerContainer'), [225, 20], [420, 32], { anchor: [0, 0.5] }),
    ],
  },
  HomePanel_Broadcast_InnerContainer: {
    size: [420, 32],
    children: [
      child('nameLabel', cheering('', '#ffe27a'), [80, 15], [60, 30]),
      child('constLabel', cheering(''), [160, 16], [90, 30]),
      child('contextLabel', cheering('', '#8fe3ff'), [260, 16], [90, 30]),
      child('markLabel', cheering('!'), [320, 16], [12, 30]),
      child('frontLabel', cheering('恭喜'), [22, 15], [44, 30]),
    ],
  },
}
