import { event } from '../../engine'

/** What the windows of activities raise for their mediators. */
export const ActivityViewEvent = {
  GetWinData: event('getWinData'),
  RefreshDino: event('RefreshDino'),
  FreeDino: event('FreeDino'),
  GetDailySignAward: event<[isDoubled: boolean]>('GetDailySignAward'),
  GetWxAward: event<[id: number]>('GetWxAward'),
  GetRandomAward: event('GetRandomAward'),
  LuckCatPlay: event<[round: number]>('LuckCatPlay'),
}
