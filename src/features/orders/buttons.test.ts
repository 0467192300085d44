import { expect, test } from 'vitest'
import { orderListItem } from '~/api/orders/listItem'
import { order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { buttonsOf } from './buttons'

const { unpaid, paid, stored, packing, shipped } = orderStatus

test.each<[name: string, fields: object, inList: boolean, onPage: boolean]>([
  ['a merge can be undone in the warehouse', { order_status: stored }, true, true],
  ["a merge that more orders can join can't be undone", { order_status: stored, can_combine_order: true }, false, false],
  [
    'a merge can be undone while it is packed, even if more could join',
    { order_status: packing, can_combine_order: true },
    true,
    true,
  ],
  ['without children, a merge can only be undone from the list', { order_status: packing, order_type: 10 }, true, false],
  ["a merge that can be refunded can't be undone", { order_status: paid, user_can_refund: true }, false, false],
  ["an unpaid merge can't be undone", { order_status: unpaid }, false, false],
  ["a merge that has left the warehouse can't be undone", { order_status: shipped }, false, false],
])('%s', (_, fields, inList, onPage) => {
  const merged = { order_type: 20, status: '0', can_undo_combine: 1, ...fields }
  const offers = (buttons: ReturnType<typeof buttonsOf>) => buttons.some(({ action }) => action === 'undoMerge')
  expect([offers(buttonsOf(orderListItem(merged), 'list')), offers(buttonsOf(order(merged), 'page'))]).toEqual([inList, onPage])
})
