import { UnionJob, unionRules } from '../../../src/model/rules'
import { type Call, codes, endpoint, must } from '../../net/endpoint'
import { among, oneLine, type Reader, type Readers, type Values, words } from '../../net/fields'
import { takeRankPrizes } from '../../union/gifts'
import { type Seat, seatOf } from '../../union/Tribe'

/** An endpoint for those in a tribe who have a job or a higher one. It may have been taken from them while a window was open. */
const from =
  (job: UnionJob) =>
  <R extends Readers, Result extends object = object>(fields: R, run: (call: Call & Seat, fields: Values<R>) => Result | undefined) =>
    endpoint(fields, (call, values) => {
      const seat = seatOf(call.desk, call.player)
      must(seat.member.job <= job, codes.late)
      takeRankPrizes(call.desk, seat.tribe, call.player)
      return run({ ...call, ...seat }, values)
    })

export const forMembers = from(UnionJob.member)
export const forOfficers = from(UnionJob.highPriest)
export const forChief = from(UnionJob.chief)

export const upTo = (most: number) => among(...Array.from({ length: most + 1 }, (_, i) => i))

/** What others will read. */
export const line =
  (most: number): Reader<string> =>
  (value, name) =>
    oneLine(words(most)(value, name))

export const sign = upTo(unionRules.signs - 1)
export const intro = line(unionRules.longestIntro)

/** Blanks come in many kinds, and lists leave pictures out of names. */
const blanksAndPictures = /[\p{Default_Ignorable_Code_Point}\p{C}\p{Z}\p{So}]/gu

export const tribeName: Reader<string> = (value, field) => {
  const name = line(unionRules.longestName)(value, field).trim()
  must(name.length >= unionRules.shortestName && name.replace(blanksAndPictures, ''), codes.badName)
  return name
}
