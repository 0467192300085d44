import { expect, test } from 'vitest'
import { guides } from './guides'
import { holesOf, notesFor } from './holes'

const box = (left: number, top: number, right: number, bottom: number) => ({ left, top, right, bottom })
const row = box(15, 100, 375, 150)

test.each([
  ['the lit area of a guide extends beyond its target by `grow`', { grow: [8, 6, 8, 6] }, [row], [box(7, 94, 383, 156)]],
  ['the lit area of a guide ends at the edge of the screen', { grow: [20, 0, 20, 0] }, [row], [box(0, 100, 390, 150)]],
  ['the lit area of a guide spans all targets', {}, [row, box(15, 200, 375, 250)], [box(15, 100, 375, 250)]],
  [
    'a guide with `apart` lights each target by itself',
    { apart: true },
    [row, box(15, 200, 375, 250)],
    [row, box(15, 200, 375, 250)],
  ],
  [
    'the lit area of a guide is in the middle if the target is off the screen',
    {},
    [box(15, 900, 375, 950)],
    [box(40, 386, 350, 458)],
  ],
] as const)('%s', (_, guide, targets, holes) => {
  expect(holesOf({ ...guide } as Parameters<typeof holesOf>[0], [...targets], 390, 844)).toEqual(holes)
})

test.each([
  ['a guide has no notes about missing targets', 'expressInsurceTip', [true, false], ['above']],
  ['each note of a guide stays with its own target', 'goodsDetailCustomer', [false, true], ['点这里切换日文和译文~']],
  ['a guide can have several notes about one target', 'mineOrderTip', [true], ['above', 'below']],
] as const)('%s', (_, kind, drawn, expected) => {
  const notes = notesFor([...guides[kind].notes], [...drawn])
  expect(notes.map(({ side, text }) => (side === 'left' ? text : side))).toEqual(expected)
})
