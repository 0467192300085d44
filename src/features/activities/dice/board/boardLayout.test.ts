import { expect, test } from 'vitest'
import { boardHeight, middleOf } from './boardLayout'

test.each([
  [0, 34, 49, 643],
  [6, 34, 364, 578],
  [16, 34, 49, 383],
  [33, 34, 49, 58],
  [33, 68, 49, 708],
  [34, 68, 49, 643],
])('field %i of a board with %i fields is at %i, %i', (field, fields, x, y) => {
  expect(middleOf(field, fields)).toEqual({ x, y })
})

test('each field is next to the one before it, even between laps', () => {
  const steps = Array.from({ length: 67 }, (_, field) => {
    const [from, to] = [middleOf(field, 68), middleOf(field + 1, 68)]
    return `${Math.abs(to.x - from.x)} ${from.y - to.y}`
  })
  expect(new Set(steps)).toEqual(new Set(['0 65', '63 0', '0 -65']))
})

test('the board is as high as its highest field needs', () => {
  expect([0, 34, 40, 68].map(boardHeight)).toEqual([0, 701, 831, 1351])
})
