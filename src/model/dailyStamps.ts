/** The keys under which the device keeps when each daily window was due last. */
export const dailyStamps = {
  dailySign: 'autoOpenSignWinTime',
  monthCard: 'autoOpenMonthCardWinTime',
  announcement: 'autoAnnouncement',
} as const
