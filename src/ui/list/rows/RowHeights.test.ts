import { expect, test } from 'vitest'
import { RowHeights } from './RowHeights'

test('row heights are exact for measured rows, and averages for all others', () => {
  const heights = new RowHeights()
  heights.record(2, [500, 540, 600])
  expect([heights.sum(2, 4), heights.sum(0, 2), heights.sum(4, 10)]).toEqual([100, 100, 300])
  heights.record(3, [0, 80])
  expect([heights.sum(3, 4), heights.sum(0, 1)]).toEqual([80, 60])
})

test('the row at a distance is found, or the nearest one beyond the ends', () => {
  const heights = new RowHeights()
  heights.record(0, [0, 10, 30, 60])
  const rowsAt = [-50, 0, 9.9, 10, 29, 30, 59, 60, 9000].map((distance) => heights.rowAt(distance, 4))
  expect(rowsAt).toEqual([0, 0, 0, 1, 1, 2, 2, 3, 3])
  expect(heights.rowAt(50, 1)).toBe(0)
})

test('the rows between two distances include those that end at one', () => {
  const heights = new RowHeights()
  heights.record(0, [0, 50])
  expect(heights.rowsBetween(500, 1000, 100)).toEqual({ from: 9, to: 21 })
  expect(heights.rowsBetween(-600, 200, 100)).toEqual({ from: 0, to: 5 })
})
