import { waitForHost } from '../../core/waiting'
import { stage } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { Const } from '../../model/rules'
import { invitationLink } from '../../net/invitation'
import { Plat } from '../../platform/Plat'
import { UI_ScreenShootPanel } from '../../ui'
import { QRCode } from './QRCode'

const codeSide = 150

/** The card with the player's code, as the Base64 text of a PNG. Drawing it takes some frames' time, so it is done only when asked for. */
async function createScreenShoot(source: number): Promise<string> {
  const card = UI_ScreenShootPanel.createInstance()
  const code = card.m_QrCode.node.add(QRCode.create(invitationLink(source), '#000000', codeSide, codeSide))
  code.move(-code.width / 2, -code.height / 2)
  card.m_invitedId.text = PlayerManager.instance.invitedId
  try {
    return await stage.picture(card.node)
  } finally {
    card.dispose()
  }
}

/** Hands the invitation card to the host, and tells whether it was shared. Some never answer, so only the drawing is waited for. */
export async function shareInvitation(source: number): Promise<boolean> {
  const way = Math.random() > Const.ShareToWXFriendRate ? 1 : 0
  const card = createScreenShoot(source)
  waitForHost(card)
  try {
    await Plat.instance.shareScreenShoot(await card, way)
    return true
  } catch {
    return false
  }
}
