/** The keys under which the device keeps when each daily window was last due for the player. */
export const dailyStamps = {
  dailySign: 'autoOpenSignWinTime',
  monthCard: 'autoOpenMonthCardWinTime',
  announcement: 'autoAnnouncement',
} as const
