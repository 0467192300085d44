import { beforeAll, describe, expect, test } from 'vitest'
import { orderListItem } from '~/api/orders/listItem'
import { orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { buttonsOf } from '../buttons'
import { isSentHome } from '../orderState'
import { knownOrder } from './knownOrder'
import { stepsOf } from './ProgressSteps'

/** The orders of a member's past: as their pages open from the order list (`known`), and as they are loaded a moment later (`whole`). */
let orders: { known: Order; whole: Order }[]
beforeAll(async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  const pages = await Promise.all([1, 2, 3, 4, 5].map((page) => orderGetListV1({ order_status: 'all', page })))
  const list = pages.flatMap((page) => page.list)
  orders = await Promise.all(
    list.map(async (item) => ({ known: knownOrder(item), whole: await orderGetDetailV2({ order_sn: item.order_sn }) })),
  )
})

describe('nothing slips when the rest of an order arrives', () => {
  test('further buttons appear before those that are there, which keep their words', () => {
    const words = (order: Order) => buttonsOf(order, 'page').map(({ text }) => text)
    for (const { known, whole } of orders) {
      const before = words(known)
      expect(words(whole).slice(words(whole).length - before.length)).toEqual(before)
    }
  })

  test('it stands at the same stop of the same road, whether or not its parcel is declared', () => {
    const titles = (order: Order) => stepsOf(order).map(({ title }) => title)
    for (const { known, whole } of orders) {
      expect(titles(whole)).toEqual(titles(known))
      if (!isSentHome(whole)) expect(stepsOf(whole)).toEqual(stepsOf(known))
    }
    const isDeclared = ({ whole }: (typeof orders)[number]) => whole.sunshine_customs?.logistics_tips?.list.length
    expect(orders.filter(isDeclared).length).toBeGreaterThan(5)
  })
})

test('an order in the warehouse has its buttons from the start, also where lists do not tell what is done with it', () => {
  const order = orderListItem({ order_status: orderStatus.stored, can_combine_order: true, can_choose_express: 1 })
  expect(buttonsOf(knownOrder(order), 'page').map(({ action }) => action)).toEqual(['merge', 'choose'])
})

test('what an order costs never shows as what is still due, since a part of it may be paid from the balance', () => {
  const order = orderListItem({ order_status: orderStatus.unpaid, pay_amount_jp: '7,100' })
  expect(knownOrder(order).pay_amount_jp).toBe('')
})
