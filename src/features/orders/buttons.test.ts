import { expect, test } from 'vitest'
import { orderListItem } from '~/api/orders/listItem'
import { order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { buttonsOf } from './buttons'

const { unpaid, paid, stored, packing, sent } = orderStatus

test.each<[what: string, fields: object, inList: boolean, onPage: boolean]>([
  ['lies in the warehouse', { order_status: stored }, true, true],
  ['can be merged with more', { order_status: stored, can_combine_order: true }, false, false],
  ['is being packed, whatever else could be merged', { order_status: packing, can_combine_order: true }, true, true],
  ['is made of no others', { order_status: packing, order_type: 10 }, true, false],
  ['can rather be paid back', { order_status: paid, user_can_refund: true }, false, false],
  ['is to be paid', { order_status: unpaid }, false, false],
  ['has left', { order_status: sent }, false, false],
])('a merge can be undone where the order %s: %o', (_, fields, inList, onPage) => {
  const merged = { order_type: 20, status: '0', can_undo_combine: 1, ...fields }
  const offers = (buttons: ReturnType<typeof buttonsOf>) => buttons.some(({ action }) => action === 'undoMerge')
  expect([offers(buttonsOf(orderListItem(merged), 'list')), offers(buttonsOf(order(merged), 'page'))]).toEqual([inList, onPage])
})
