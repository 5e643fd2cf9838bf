/*
 * Follows an invitation link from one player's park into a guest's, then returns by the plain
 * address to check what the inviter has gained.
 */
import { expect, onTestFinished, test } from 'vitest'
import { Journey } from './Journey'

test("an invitation's link leads a guest into a park of his own, and opens his inviter's land", async () => {
  const journey = new Journey('--park', 'empty')
  onTestFinished(() => journey.close())
  const park = () => journey.asked('/login/getUserInfo').at(-1)!.reply
  await journey.open()
  const home = journey.page.url()
  const inviter = park().userId

  await journey.page.goto(`${home}dd/dino_10544.html?bh_mjsoe%qfqb&jzhma%gbgwsgi=${inviter}&&1`)
  await journey.page.getByRole('link', { name: '进入乐园' }).click()
  await journey.arrive()
  expect(park().userId).not.toBe(inviter)

  await journey.page.goto(home)
  await journey.arrive()
  // Arrays must match in length too, so 22 has to be the one expansion listed.
  expect(park()).toMatchObject({ userId: inviter, expandInfo: [{ expandid: 22, status: 1 }] })
  expect(journey.errors).toEqual([])
})
