import { ButtonType } from '../../../model/vo'
import type { UI_HomePanel_Selected_bottom } from '../../../ui/home'

/** The child of the panel that each button is. */
export const childOf = {
  [ButtonType.EDITING]: 'm_editBtn',
  [ButtonType.SPECIAL_DINO]: 'm_specialDinoBtn',
  [ButtonType.DATING]: 'm_datingBtn',
  [ButtonType.BUILDING_INFO]: 'm_buildingInfoBtn',
  [ButtonType.FINDER]: 'm_finderBtn',
  [ButtonType.COLLECTING_COIN]: 'm_collectBtn',
  [ButtonType.DINO_INFO]: 'm_dinoInfoBtn',
  [ButtonType.HATCHERY]: 'm_hatcherBtn',
  [ButtonType.WAREHOUSE]: 'm_wareHouseBtn',
  [ButtonType.GET_NEW_FINDER]: 'm_nextFinderBtn',
  [ButtonType.UPGRADE_BUILDING_NEST]: 'm_upgrade_buildNestBtn',
  [ButtonType.UPGRADE_LAY_EGG]: 'm_upgrade_layEggBtn',
  [ButtonType.UPGRADE_HAVE_BABY]: 'm_upgrade_hatcherBtn',
  [ButtonType.FINSIH_NOW]: 'm_finishNowBtn',
  [ButtonType.HATCHNOW]: 'm_hatchNowBtn',
  [ButtonType.EXPAND]: 'm_expendBtn',
  [ButtonType.EXPAND_INVITE]: 'm_expendInvitBtn',
  [ButtonType.FINISH_DATE]: 'm_dateFinishNowBtn',
  [ButtonType.ACC_BUILDING]: 'm_accBtn',
  [ButtonType.QUICK_COLLECTING_COIN]: 'm_quickCollectBtn',
  [ButtonType.DINOSAUR_KITCHEN]: 'm_kitchenBtn',
  [ButtonType.DINOSAUR_DINNER]: 'm_dinnerBtn',
  [ButtonType.EXPAND_VIP]: 'm_expendVipBtn',
  [ButtonType.DINOSAUR_EXPLORE]: 'm_dinoExploreBtn',
  [ButtonType.DINOSAUR_FIGHT_MATCHING]: 'm_fightMatchingBtn',
  [ButtonType.DINOSAUR_LEVEL_UP]: 'm_dinosaurLevelUpBtn',
  [ButtonType.DINOSAUR_EXPLORE_FINISH_NOW]: 'm_exploreFinishNow',
} as const satisfies Record<ButtonType, keyof UI_HomePanel_Selected_bottom>

/** The class of a button. */
export type RowButton<Type extends ButtonType> = UI_HomePanel_Selected_bottom[(typeof childOf)[Type]]
