import { Global } from '../core/Global'
import { PlayerManager } from '../model/PlayerManager'
import { OwnerInfoManager } from './OwnerInfoManager'

const linkStart = () => OwnerInfoManager.instance.qrCodeUrl + Global.qrCodeFlag

/** What an invitation's QR code holds. The source tells the server which way of inviting has brought the new player. */
export const invitationLink = (source: number) => `${linkStart()}${PlayerManager.instance.userId}${Global.qrCodeFlag_link}${source}`

/** Takes the inviter and his way from a text that holds such a link, wherever it stands. */
export function readInvitation(text = ''): void {
  const link = text.split(linkStart())[1] ?? ''
  const [inviter, way] = link.split(Global.qrCodeFlag_link).map((part) => Number.parseInt(part, 10))
  const owner = OwnerInfoManager.instance
  if (inviter >= 0) owner.inviterId = inviter
  if (way >= 0) owner.inviteId = way
}
