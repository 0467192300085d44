import { expect, test } from 'vitest'
import { shippingLines } from '~/api/shipping/line'
import { findRoute } from './routes'

test.each([
  ['a port stays chosen while it and its shipping method are open', 1, 1, 'NBHTT_CC'],
  ["a port doesn't stay chosen if its shipping method closes", 0, 1, undefined],
  ["a port doesn't stay chosen if it closes", 1, 0, undefined],
])('%s', (_, line, port, chosen) => {
  const lines = shippingLines([{ type: 'HTT_CC', can_select: line, children: [{ type: 'NBHTT_CC', can_select: port }] }])
  expect(findRoute(lines, 'NBHTT_CC')?.type).toBe(chosen)
})
