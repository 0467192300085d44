import { expect, test } from 'vitest'
import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import type { Goods } from '../goods.ts'
import type { Seller } from '../sellers.ts'
import { type Bill, billOf } from './bill.ts'
import { coupons } from './coupons.ts'
import { domesticShipping } from './fees.ts'

const offFee = coupons.find(({ value, unit }) => value === 8.5 && unit === '折')
const seller = (siteId: string, isBusiness = true) => ({ siteId, isBusiness }) as Seller
const shop = seller(siteIds.rakuten)
const otherShop = seller(siteIds.rakuten)
const surugaya = seller(siteIds.surugaya)
const surugayaPartner = seller(siteIds.surugaya)
const person = seller(siteIds.mercari, false)

function item(seller: Seller, price: number, shipping = 0) {
  const items = Array.from({ length: 99 }, (_, pid) => {
    return { pid: String(pid), siteId: seller.siteId, seller, price, nameZh: '' } as Goods
  })
  const goods = items.find((one) => domesticShipping(one) === shipping)
  if (!goods) throw new RangeError(`no item is sent for ${shipping} yen`)
  return { goods, count: 1, services: noServices }
}

// The amounts are fixed here, since other tests only compare bills with each other.
test.each<[what: string, bill: Bill, amounts: Bill]>([
  [
    'a bill for items of one seller has only their highest freight',
    billOf([item(shop, 4000, 480), item(shop, 6000, 660)]),
    { goods: 10_000, shipping: 660, handling: 0, fee: 500, services: 0, saved: 0, total: 11_160 },
  ],
  [
    'a bill for items of two sellers has one freight for each',
    billOf([item(shop, 4000, 480), item(otherShop, 6000, 660)]),
    { goods: 10_000, shipping: 1140, handling: 0, fee: 500, services: 0, saved: 0, total: 11_640 },
  ],
  [
    'shipping is free for items for 12,000 yen from one shop, not from two',
    billOf([item(shop, 7000, 480), item(shop, 5000, 480), item(otherShop, 4000, 660)]),
    { goods: 16_000, shipping: 660, handling: 0, fee: 800, services: 0, saved: 0, total: 17_460 },
  ],
  [
    '骏河屋 and its partner each charge for a mail order',
    billOf([item(surugaya, 4000), item(surugaya, 4000), item(surugayaPartner, 4000)]),
    { goods: 12_000, shipping: 0, handling: 760, fee: 600, services: 0, saved: 0, total: 13_360 },
  ],
  [
    'a 15% coupon reduces the fee of all pieces, but not the price of photos',
    billOf([{ ...item(person, 3000), count: 5, services: { ...noServices, pic_type: 1 } }], { coupon: offFee }),
    { goods: 15_000, shipping: 0, handling: 0, fee: 1000, services: 200, saved: 150, total: 16_050 },
  ],
])('%s', (_, bill, amounts) => expect(bill).toEqual(amounts))
