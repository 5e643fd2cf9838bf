export enum ChatChannel {
  world = 1,
  tribe = 2,
}

/** What a line of the ticker is about. `Welcome` is no line: it tells a newcomer where the lines stand. */
export enum LoopBroadcastType {
  Recharge = 1,
  DailyTask = 2,
  UnionGift = 10,
  Welcome = 99,
}

/** Stands before and behind the id of a dinosaur that is shared in a message. */
export const convert_form = '%#d#%'

export const shareToken = (model: number) => `${convert_form}${model}${convert_form}`
