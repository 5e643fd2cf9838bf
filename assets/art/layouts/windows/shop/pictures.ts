/*
 * Gathers the shop's pictures under the names by which the door layouts ask for them. Buildings,
 * decorations, trees and dinosaurs are drawn elsewhere; `close` trims them to their bounds, so
 * that the size given in a layout is the size of the drawing itself. Everything is worked out
 * once, when the module loads.
 */
import { buildings } from '../../../buildings'
import { pose } from '../../../creature'
import { decorations } from '../../../decorations'
import { fourLegged } from '../../../fourlegged'
import { forests } from '../../../nature'
import { busts } from '../../../people'
import { footprint } from '../../../people/heads'
import { bounds } from '../../../resources/picture'
import { events, type Scene } from '../../../scenes'
import { place } from '../../../svg'
import { twoLegged } from '../../../twolegged'
import { packs } from './hoards'

/** A picture without the free space around it. */
function close(picture: string): Scene {
  // If the bounds start at x -40, y -90 and measure 80 x 100, the drawing is moved by 40 and 90
  // and then fills 0 to 80 and 0 to 100.
  const { x, y, width, height } = bounds(picture)
  return { width, height, picture: place(-x, -y, picture) }
}

/**
 * Where both records hold the same name, the one from `twoLegged` wins. A name in neither fails
 * here at `.adult`, while the module loads.
 */
const adult = (name: string) => pose({ ...fourLegged, ...twoLegged }[name].adult, 'idie', 0)

/** A trail that somebody has left on paper. */
const prints = [18, 52, 86, 120].map((x, i) => place(x, i % 2 ? 16 : 32, footprint('#f8ecce'), 1.4, 80)).join('')

/** A trail that somebody has left on the wood behind the cards. */
const trail = [20, 62, 104, 146, 186].map((x, i) => place(x, i % 2 ? 23 : 48, footprint('#dbb674'), 2, 82)).join('')

/**
 * `packs` comes first, so an entry below with the same name would replace it.
 */
export const pictures: Record<string, Scene> = {
  ...packs,
  shopPrints: { width: 138, height: 46, picture: prints },
  shopTrail: { width: 210, height: 68, picture: trail },
  shopPiggyBank: events.piggyBankFull,
  shopKeeper: { width: 200, height: 182, picture: place(100, 180, busts.keeper) },
  shopTreeHouse: close(buildings.treeHouse.picture),
  shopWarehouse: close(buildings.warehouse.picture),
  shopHatchery: close(buildings.hatchingCentre.picture),
  shopBreeding: close(buildings.breedingCentre.picture),
  shopCarousel: close(decorations.carousel.picture),
  shopToyShop: close(decorations.toyShop.picture),
  shopFountain: close(decorations.fountain.picture),
  shopCherryTree: close(decorations.cherryTree.picture),
  shopFlowers: close(decorations.flowerBedRed.picture),
  shopForest: close(forests.oakwood.block),
  shopTriceratops: close(adult('Triceratops')),
  shopDiplodocus: close(adult('Diplodocus')),
  shopStegosaurus: close(adult('Stegosaurus')),
  shopSpinosaurus: close(adult('Spinosaurus')),
}
