export interface LevelUpData {
  coin: number
  diamond: number
  /** The models that the level unlocks, dinosaurs first. */
  builidngs: number[]
}

export interface PlayerInfoData {
  image: string
  nickname: string
  level: number
  exp: number
  /** In percent of the level. */
  expProcess: number
  list: { name: string; value: number }[]
}
