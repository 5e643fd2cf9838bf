/*
 * Checks that the path finder gives shortest ways, rejects where there is none, and spreads long
 * searches over frames. Asking only queues a search, so the tests ask first, move the clock by
 * hand, and then look at the promises. Small grids are answered within one step; a large one shows
 * the limit per frame.
 */
import { expect, test } from 'vitest'
import { clock, PathFinder } from './index'

const grid = (picture: string) =>
  picture
    .trim()
    .split('\n')
    .map((row) => [...row.trim()].map((cell) => (cell === '.' ? 1 : 0)))
/**
 * One digit per coordinate, so '03' is x 0, y 3; it can be read only on grids up to ten cells wide
 * and high.
 */
const walk = (path: { x: number; y: number }[]) => path.map(({ x, y }) => `${x}${y}`).join(' ')

test('a way leads over edges around what is closed, and is the shortest', async () => {
  const finder = new PathFinder()
  finder.grid = grid(`
    ....
    .##.
    .#..
    .#.#
  `)
  const [around, straight, nowhere] = [
    finder.find({ x: 0, y: 3 }, { x: 2, y: 3 }),
    finder.find({ x: 1, y: 0 }, { x: 1, y: 0 }),
    finder.find({ x: 0, y: 0 }, { x: 3, y: 3 }),
  ]
  // This search fails during the step, while the test still waits for the others. The empty
  // handler keeps that from counting as an unhandled rejection; the promise itself stays rejected
  // for the check below.
  nowhere.catch(() => {})
  clock.step()
  expect(walk(await around)).toBe('03 02 01 00 10 20 30 31 32 22 23')
  expect(walk(await straight)).toBe('10')
  await expect(nowhere).rejects.toThrow('No way')
})

test('every shortest way is as long as a search in all directions finds it', async () => {
  const finder = new PathFinder()
  // A fixed seed gives the same 30 grids in every run, so a failure can be repeated.
  let seed = 7
  const roll = () => {
    seed = (seed * 16807) % 2147483647
    return seed / 2147483647
  }
  const size = 20
  for (let round = 0; round < 30; round++) {
    finder.grid = Array.from({ length: size }, () => Array.from({ length: size }, () => (roll() < 0.7 ? 1 : 0)))
    const [start, end] = [0, 0].map(() => ({ x: Math.floor(roll() * size), y: Math.floor(roll() * size) }))
    // Counts the cells of a way with the start as 1, like the length of a found path. The loop
    // also visits what is added to the map meanwhile, so the map is the queue of a breadth-first
    // search.
    const far = new Map([[start.y * size + start.x, 1]])
    for (const [cell, length] of far)
      for (const next of [cell - size, cell + size, ...(cell % size ? [cell - 1] : []), ...((cell + 1) % size ? [cell + 1] : [])])
        if (!far.has(next) && finder.grid[Math.floor(next / size)]?.[next % size]) far.set(next, length + 1)
    // A closed start is allowed, but a closed end never is, not even when it is the start itself.
    const isPossible = finder.grid[end.y][end.x] === 1 && far.has(end.y * size + end.x)
    const answer = finder.find(start, end).then(
      ({ length }) => length,
      () => undefined,
    )
    clock.step()
    expect(await answer).toBe(isPossible ? far.get(end.y * size + end.x) : undefined)
  }
})

test('a long search goes on in the next frame, the oldest first, and none answers at once', async () => {
  const finder = new PathFinder()
  // Everything but the end itself is looked at, since a wall keeps it apart.
  finder.grid = Array.from({ length: 56 }, (_, y) => Array.from({ length: 56 }, (_, x) => (x === 54 || y === 54 ? 0 : 1)))
  const told: string[] = []
  const tell = (name: string) => () => void told.push(name)
  // The closed search needs 5726 looks: 5724 pairs of neighbours in the 54 by 54 cells, the start,
  // and the one that finds nothing left. At 1000 a frame it ends in the sixth, and the short
  // search waits behind it.
  const [closed, open] = [finder.find({ x: 0, y: 0 }, { x: 55, y: 55 }), finder.find({ x: 0, y: 0 }, { x: 3, y: 0 })]
  const all = Promise.all([closed.catch(tell('closed')), open.then(tell('open'))])
  // A timeout lets waiting promise callbacks run first, so an empty list means that nothing was
  // answered.
  const settled = () => new Promise((done) => setTimeout(done))
  await settled()
  expect(told).toEqual([])
  clock.step(2)
  await settled()
  expect(told).toEqual([])
  clock.step(6)
  await all
  expect(told).toEqual(['closed', 'open'])
})
