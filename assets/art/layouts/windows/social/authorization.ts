import type { Layout } from '../../model'
import { child, filling, icon, main, use, white, words } from '../../parts'
import { cross, heading } from '../frame'

/** The way to other players. */

export const authorization: Record<string, Layout> = {
  SocialPlayerAuthorizationWin: {
    size: [660, 440],
    children: [
      filling('n0', use('WindowFrame')),
      heading('一起玩吧', 'n1'),
      ...[
        ['friends', '好友'],
        ['chat', '聊天'],
        ['tribe', '部落'],
      ].flatMap(([picture, name], i) => [
        child(`n${2 + 2 * i}`, icon(picture), [150 + 180 * i, 128], [116, 116]),
        child(`n${3 + 2 * i}`, white(name, 27), [150 + 180 * i, 194], [150, 36]),
      ]),
      child('n8', words('亮出你的昵称和头像，\n就能认识其他园长啦！', 27), [330, 266], [560, 84]),
      child('okBtn', use('SocialAuthorizationBtn'), [330, 358], [280, 80]),
      cross('close'),
    ],
  },
  SocialAuthorizationBtn: main('授权登录', [280, 80]),
}
