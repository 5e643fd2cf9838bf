import { loader, Picture } from '../../../engine'

export const archiveUrl = (iconUrl: string, isBaby = false) => `archive_dino/${iconUrl}${isBaby ? '_Baby' : ''}.png`

/** A picture of the handbook's atlas, black unless the player knows the dinosaur. One that the atlas lacks stays empty. */
export function archivePicture(url: string, isKnown: boolean): Picture {
  const picture = new Picture()
  if (loader.picture(url)) picture.load(url)
  if (!isKnown) picture.colour = '#000000'
  return picture
}
