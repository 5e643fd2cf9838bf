import { Facade } from '../core/facade'
import { fillTexts } from '../core/text'
import { loader, loadTypeface, stage } from '../engine'
import { addPackages, preloadFiles, textsFile } from '../view/loading/preload'
import { startWindows } from '../view/windows/kinds'

/** An empty stage with all packages, texts and windows, but no park and no server: nothing happens on it that the test doesn't start. */
export async function openBareStage(): Promise<void> {
  await Promise.all([stage.open(), loader.loaded(preloadFiles), loadTypeface()])
  addPackages()
  fillTexts(loader.get(textsFile)!)
  new Facade()
  startWindows()
}
