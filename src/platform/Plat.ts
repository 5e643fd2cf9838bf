import { Global } from '../core/Global'
import { PlatMode } from '../core/PlatMode'
import { PlatBase } from './PlatBase'
import { PlatLumo } from './PlatLumo'
import { PlatTovik } from './PlatTovik'

/** The other editions would have to bring an object for their host. */
const editions: Partial<Record<PlatMode, new () => PlatBase>> = {
  [PlatMode.Web]: PlatBase,
  [PlatMode.ANDROID_LUMO]: PlatLumo,
  [PlatMode.ANDROID_TOVIK]: PlatTovik,
}

let made: PlatBase | undefined

/** Leads to the host, also from the app: it finds this on the page. */
export const Plat = {
  get instance(): PlatBase {
    const Edition = editions[Global.PLAT_MODE]
    if (made?.constructor !== Edition) made = Edition && new Edition()
    return made as PlatBase
  },
}

Object.assign(window, { Plat })
