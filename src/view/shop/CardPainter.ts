/*
 * Paints a shop card into a list cell, part by part: building, dinosaur, foot, two lines of text
 * and discount. What the card leaves out is hidden, and texts of hidden parts may stay as they
 * were. Parts that move are placed from heights remembered from the first cell, never from where
 * an earlier card left them.
 */
import { convertSecondToDayHour, getTileUrlByFilename } from '../../core/Utils'
import { Node } from '../../engine'
import { MovieClip, type UiObject } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { GoodsCostType, income } from '../../model/rules'
import type { UI_ShopCell } from '../../ui'
import { showDiscount } from '../common/discount'
import { ShopDinoScript } from '../common/ShopDinoScript'
import type { Card } from './Card'

const currencies: Partial<Record<GoodsCostType, string>> = {
  [GoodsCostType.coin]: 'ui://common/Hud_Collect_Coin',
  [GoodsCostType.uniondonate]: 'ui://common/10',
}
/**
 * Stands in for any cost type that has no entry above.
 */
const diamond = 'ui://common/Hud_Cost_Gem'

export const currencyIcon = (type: GoodsCostType) => currencies[type] ?? diamond

const footPages = { open: 0, locked: 1, count: 2 }

const basesOf = (cell: UI_ShopCell) => ({
  picture: cell.m_spriteNode.y,
  foot: cell.m_price.y,
  first: cell.m_condition_1.y,
  second: cell.m_condition_2.y,
  unit: cell.m_condition_2.m_effect_unit.y,
})

/**
 * Goes by truthiness, so 0 and an empty string hide the parts just as undefined does.
 */
function show(isShown: unknown, ...parts: UiObject[]): void {
  for (const part of parts) part.visible = Boolean(isShown)
}

/** Draws cards into the cells of one list. Cells are used again as it scrolls, so each drawing sets every part. */
export class CardPainter {
  /** The heights of the parts that move, as they were in the first cell before any did. */
  private bases!: ReturnType<typeof basesOf>

  draw(cell: UI_ShopCell, card: Card): void {
    // Must come before the drawing, which moves these parts. One measurement serves the whole
    // list, so its cells have to share one layout.
    this.bases ??= basesOf(cell)
    cell.m_buildingName.text = card.name
    this.drawBuilding(cell, card)
    this.drawDinosaur(cell, card)
    this.drawFoot(cell, card)
    this.drawFirstLine(cell, card)
    this.drawSecondLine(cell, card)
    this.drawDiscount(cell, card)
    show(card.unlockByCard, cell.m_vipUnlock)
  }

  private drawBuilding({ m_spriteNode: place }: UI_ShopCell, { building, drop = 0, keeper, isAnimated }: Card): void {
    show(building, place)
    if (!building) return
    const { width, height, offsetX, offsetY, iconUrl, aniUrl } = building
    // Counted from the base, as adding to the current y would sink the picture further with each
    // redraw.
    place.y = this.bases.picture + drop
    // Centred across and standing on the lower edge, less the offsets: in a place 200 by 150, a
    // building of 120 by 100 with offsets 5 and 10 goes to x = 40 - 5 = 35 and y = 50 - 10 = 40.
    place.m_icon.resize(width, height).move((place.width - width) / 2 - offsetX, place.height - height - offsetY)
    place.m_icon.url = getTileUrlByFilename(iconUrl)

    const beside = place.m_breederAni
    beside.url = keeper ?? ''
    // Clears films of earlier cards but spares the loader's own content. The list is copied first,
    // since destroying children may change it during the loop.
    for (const film of [...beside.node.children]) if (film !== beside.content) film.destroy()
    // The config may hold the word 'null' in place of an address.
    if (!isAnimated || !aniUrl || aniUrl === 'null') return
    const film = new MovieClip(aniUrl).resize(building.aniShopWidth, building.aniShopHeight)
    beside.move(building.aniShopOffsetX, building.aniShopOffsetY).node.add(film.node)
    film.loop()
  }

  private drawDinosaur({ m_bg: place }: UI_ShopCell, { dinosaur }: Card): void {
    // Cleared before the check below, so a card without a dinosaur doesn't keep the former one.
    for (const figure of [...place.node.children]) figure.destroy()
    const stand = dinosaur && GameConfigManager.instance.getDinosaurAniConfigById(dinosaur.id)
    if (!stand) return
    const holder = place.node.add(new Node()).attach(ShopDinoScript)
    const figure = holder.setDionVO(false, dinosaur.id, dinosaur.aniUrl, stand.dx_shop, stand.dy_shop, stand.ds_shop)
    if (dinosaur.isBlack) figure.setAniBlack()
  }

  private drawFoot({ m_price: foot, m_n3: footprints }: UI_ShopCell, { price, count, foot: at }: Card): void {
    const sum = price?.goods.tradingValue
    show(price || count, foot)
    // Reads the visibility set just before, so the two calls can't be swapped.
    show(!foot.visible, footprints)
    // With a base of 300 for the first line, ['first', 20] puts the foot at 280.
    foot.y = at ? this.bases[at[0]] - at[1] : this.bases.foot
    foot.m_c1.selectedIndex = !price ? footPages.count : price.isLocked ? footPages.locked : footPages.open
    show(sum, foot.m_icon, foot.m_price)
    // Strictly 0, as a card without a price has an undefined sum and isn't free.
    show(sum === 0, foot.m_price_free)
    show(count, foot.m_number)
    if (count) foot.m_number.text = `数量:${count}`
    if (!sum) return
    foot.m_icon.url = currencyIcon(price.goods.costType)
    foot.m_price.text = sum
  }

  /** Nothing is taken off what is free. */
  private drawDiscount({ m_discountLabel: mark }: UI_ShopCell, { discount, price }: Card): void {
    showDiscount(mark, discount && { ...discount, cost: price?.goods.tradingValue === 0 ? 0 : discount.cost })
  }

  private drawFirstLine({ m_condition_1: line }: UI_ShopCell, { needs }: Card): void {
    // A string is a reason for the lock; an object holds the requirements.
    const isLock = typeof needs === 'string'
    show(needs, line)
    show(isLock, line.m_condition_no)
    show(!isLock, line.m_icon_keeper, line.m_condition_keeper, line.m_icon_time, line.m_condition_time)
    if (isLock) line.m_condition_no.text = needs
    else if (needs) {
      line.m_condition_keeper.text = needs.keepers
      // The time is in ms and the converter takes seconds: 90,000 becomes 90.
      line.m_condition_time.text = convertSecondToDayHour(needs.time / 1000)
    }
  }

  private drawSecondLine({ m_condition_2: line }: UI_ShopCell, { income: earner, note, lockNote }: Card): void {
    show(earner || note || lockNote, line)
    show(earner, line.m_icon_coin, line.m_effect_coin, line.m_icon_xp, line.m_effect_xp)
    show(earner || note, line.m_effect_unit)
    show(lockNote, line.m_condition_no)
    // A note with a rise of 15 lifts the words from a base of 40 to 25; without a note they return
    // to the base.
    line.m_effect_unit.y = this.bases.unit - (note?.rise ?? 0)
    if (lockNote) line.m_condition_no.text = lockNote
    if (note) line.m_effect_unit.text = note.words
    if (!earner) return
    const { coins, xp } = income(earner, earner.cycle)
    line.m_effect_coin.text = coins
    line.m_effect_xp.text = xp
    // Written after the note, so an earner's cycle wins if a card has both. The cycle is already
    // in seconds and isn't divided.
    line.m_effect_unit.text = `每${convertSecondToDayHour(earner.cycle)}`
  }
}
