/*
 * Gathers everything in one record from path to content, then writes each entry as JSON under
 * res/. `make` runs its checks before the first write, so a fault in the tables leaves nothing
 * half written. The scene files are derived from `scenes`, so a new entry there brings its file
 * with it.
 */
import { readFileSync } from 'node:fs'
import { missingResources } from '../../assets/art/resources/check'
import { Fault } from '../../assets/fault'
import { gameConfig } from '../../assets/tables/build'
import { check } from '../../assets/tables/check'
import { tutorialFight } from '../../assets/tables/tables/arena'
import type { Output } from './output'

/** Tables, texts, scenes, and the small files for which the engine asks at its start. */

const buttons = 'view/home/HomeSceneButtonStateScript'
/** The scripts on the root of each scene, in the order in which they wake. */
const scenes: Record<string, readonly string[]> = {
  GameLoadingScene: ['view/loading/GameLoadingSceneScript', 'view/PmvcScript', buttons],
  HomeScene: ['view/home/HomeSceneScript', 'view/PmvcScript', buttons],
  VisitLoadingScene: ['view/loading/VisitLoadingSceneScript', 'view/PmvcScript'],
  UnionLoadingScene: ['view/loading/UnionLoadingSceneScript', 'view/PmvcScript'],
  UnionScene: ['view/union/UnionSceneScript', 'view/PmvcScript'],
}

/**
 * `name` has to be a key of `scenes`. The children keep the order of its list, since that is the
 * order of waking.
 */
const sceneOf = (name: string) => ({
  type: 'Scene',
  props: { name, width: 1334, height: 750 },
  child: scenes[name].map((script) => ({ type: 'Script', props: { runtime: script } })),
})

export async function make(output: Output): Promise<void> {
  const texts: Record<string, string> = JSON.parse(readFileSync('assets/lang/zh-CN.json', 'utf8'))
  const config = gameConfig()
  // These two are kept from the checks only: `config`, which is written, still has them.
  const { Tool: _, Version: __, ...tables } = config
  // The complaints of both checks are joined, so that one run tells them all.
  const faults = [...check(tables as never), ...missingResources(tables as never, texts)]
  if (faults.length) throw new Fault(faults.map((fault) => `assets/tables: ${fault}`).join('\n'))
  const files: Record<string, object> = {
    'configs/game_config.json': config,
    'configs/arena_fight_config.json': tutorialFight,
    'lang/zh-CN.json': texts,
    'lang/en-US.json': Object.fromEntries(Object.keys(texts).map((key) => [key, ''])),
    // Only what is shipped has versions: see `ship`.
    'version.json': {},
    'fileconfig.json': {},
    ...Object.fromEntries(Object.keys(scenes).map((name) => [`${name}.scene`, sceneOf(name)])),
  }
  for (const [path, content] of Object.entries(files)) await output.write(`res/${path}`, JSON.stringify(content))
}
