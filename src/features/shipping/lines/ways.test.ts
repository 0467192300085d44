import { expect, test } from 'vitest'
import { shippingLines } from '~/api/shipping/line'
import { findWay } from './ways'

test.each([
  ['the line and the port', 1, 1, 'NBHTT_CC'],
  ['only the port', 0, 1, undefined],
  ['only the line', 1, 0, undefined],
])('a port stays chosen while %s can be taken: %i %i', (_, line, port, chosen) => {
  const lines = shippingLines([{ type: 'HTT_CC', can_select: line, children: [{ type: 'NBHTT_CC', can_select: port }] }])
  expect(findWay(lines, 'NBHTT_CC')?.type).toBe(chosen)
})
