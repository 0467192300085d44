import { beforeAll, describe, expect, test } from 'vitest'
import { orderListItem } from '~/api/orders/listItem'
import { orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { buttonsOf } from '../buttons'
import { isShipped } from '../statusInfo'
import { orderFromListItem } from './orderFromListItem'
import { presentPicture, stepsOf } from './ProgressSteps'

/** A member's orders: as the order list knows them (`known`), and as loaded for their pages (`whole`). */
let orders: { known: Order; whole: Order }[]
beforeAll(async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  const pages = await Promise.all([1, 2, 3, 4, 5].map((page) => orderGetListV1({ order_status: 'all', page })))
  const list = pages.flatMap((page) => page.list)
  orders = await Promise.all(
    list.map(async (item) => ({ known: orderFromListItem(item), whole: await orderGetDetailV2({ order_sn: item.order_sn }) })),
  )
})

describe('loading the rest of an order', () => {
  test('adds buttons only before those already shown', () => {
    const words = (order: Order) => buttonsOf(order, 'page').map(({ text }) => text)
    for (const { known, whole } of orders) {
      const textsBefore = words(known)
      expect(words(whole).slice(words(whole).length - textsBefore.length)).toEqual(textsBefore)
    }
  })

  test('keeps the stages of its progress, also for declared parcels', () => {
    const titles = (order: Order) => stepsOf(order).map(({ title }) => title)
    for (const { known, whole } of orders) {
      expect(titles(whole)).toEqual(titles(known))
      if (!isShipped(whole)) expect(stepsOf(whole)).toEqual(stepsOf(known))
    }
    const isDeclared = ({ whole }: (typeof orders)[number]) => whole.sunshine_customs?.logistics_tips?.list.length
    expect(orders.filter(isDeclared).length).toBeGreaterThan(5)
  })
})

test('a delivered parcel is shown at home, although the user has yet to confirm it', () => {
  const pictureOf = (status: string) =>
    orders.flatMap(({ known, whole }) => (known.status_desc === status ? presentPicture(whole) : []))[0]
  expect(pictureOf('已送达')).toBe(pictureOf('待晒单'))
  expect(pictureOf('清关中')).not.toBe(pictureOf('待晒单'))
})

test('a stored order shows its buttons at once, even without `status` in the list', () => {
  const order = orderListItem({ order_status: orderStatus.stored, can_combine_order: true, can_choose_express: 1 })
  expect(buttonsOf(orderFromListItem(order), 'page').map(({ action }) => action)).toEqual(['merge', 'choose'])
})

test("the price of an order isn't shown as the amount due before loading", () => {
  const order = orderListItem({ order_status: orderStatus.unpaid, pay_amount_jp: '7,100' })
  expect(orderFromListItem(order).pay_amount_jp).toBe('')
})
