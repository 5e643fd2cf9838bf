import { convertSecondToDayHour, getTileUrlByFilename } from '../../core/Utils'
import type { Icon } from '../../kit'
import { type BuildingConfigVO, GameConfigManager } from '../../model/config'
import { BuildingType, income } from '../../model/rules'
import type { UI_BuildingInfoWin_1, UI_BuildingInfoWin_2 } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'

/** The pictures of all later huts leave more room around them. */
const firstHut = 20001
/** How the tables say that there is no picture. */
const blank = ' .png'

/** As the building stands on the map, or by an icon of its own. */
function showPicture(image: Icon, model: BuildingConfigVO, icon: string, scale = 1): void {
  image.resize(scale * model.width, scale * model.height)
  image.url = model.infoIconUrlFrom === 1 ? getTileUrlByFilename(model.iconUrl) : `mapIcon/${icon}`
}

/** What a building earns, and how often. The centres and the statue earn nothing by the clock, and say what they are instead. */
export class NormalBuildingInfoWindowScript extends WindowBaseScript<UI_BuildingInfoWin_2> {
  readonly windowName = 'NormalBuildingInfoWindow'

  initWithData(cfgId: number): void {
    const { ui } = this
    const model = GameConfigManager.instance.getBuildingInfoById(cfgId)!
    showPicture(ui.m_image, model, model.iconUrl)
    ui.m_title.text = model.name
    ui.m_coin.text = income({ coins: model.incomeCoin, xp: model.incomeXp, cycle: 1 }, 1).coins
    ui.m_star.text = model.incomeXp
    ui.m_description.text = `收集时间:\n${convertSecondToDayHour(model.incomeOfUnit)}`
    ui.m_about.text = model.description
    ui.m_c1.selectedIndex = model.incomeOfUnit > 0 ? 0 : 1
    this.bindClose(ui.m_closeBtn)
  }
}

/** What a building is, told by its keeper if it has one. */
export class BuildingInfoWindowScript extends WindowBaseScript<UI_BuildingInfoWin_1> {
  readonly windowName = 'BuildingInfoWindow'

  initWithData(cfgId: number): void {
    const { ui } = this
    const model = GameConfigManager.instance.getBuildingInfoById(cfgId)!
    const isLaterHut = model.buildingType === BuildingType.keeper && cfgId !== firstHut
    showPicture(ui.m_image, model, model.infoIconUrl, isLaterHut ? 1.2 : 1)
    if (isLaterHut) ui.m_image.y += 18
    if (model.breederUrl && model.breederUrl !== blank) ui.m_keeper.url = `NPC/${model.breederUrl}`
    ui.m_title.text = model.name
    ui.m_description.text = model.description
    this.bindClose(ui.m_closeBtn)
  }
}
