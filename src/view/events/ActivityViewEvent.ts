/** What the windows of activities raise for their mediators. */
export const ActivityViewEvent = {
  GetWinData: 'getWinData',
  RefreshDino: 'RefreshDino',
  FreeDino: 'FreeDino',
  /** With whether it is to be doubled. */
  GetDailySignAward: 'GetDailySignAward',
  GetWxAward: 'GetWxAward',
  GetRandomAward: 'GetRandomAward',
  LuckCatPlay: 'LuckCatPlay',
} as const
