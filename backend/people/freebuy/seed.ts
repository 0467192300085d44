import { findShopByUrl, type RequestShop, type ShopOffer, shopOffers } from '../../catalogue/freebuy/shopGoods.ts'
import { day, minute, now, runAt } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { addressesOf } from '../account/addresses.ts'
import type { FreePurchases } from './FreePurchases.ts'
import type { WishDescription } from './Wishes.ts'

const offersAt = (domain: string) => shopOffers(findShopByUrl(`https://${domain}`) as RequestShop) as [ShopOffer, ...ShopOffer[]]
const ofPaper = offersAt('washi-kyoto.test')
const ofLeather = offersAt('hari-ito.test')

const longSpec = '焦茶色，内侧米色羊皮，银色拉链。内侧右下角刻字“N.C.”，字体与原站第三张样品图相同，附防尘袋和礼品盒，不需要贺卡'

export function seedFreePurchases(purchases: FreePurchases, shopper: Shopper) {
  const { wishes } = purchases
  const want = (offers: ShopOffer[], index: number, more: Partial<WishDescription>) => {
    const { link, name, price } = offers[index] as ShopOffer
    return wishes.put({ link, name, price: String(price), spec: '', count: 1, picture: '', source: '', ...more }).id
  }
  const apply = (ids: string[], whenMissing: 'refundAll' | 'buyRest') =>
    purchases.apply(ids, {
      choices: {},
      address: addressesOf(shopper).list[0],
      options: { whenMissing },
    })

  runAt(now() - 2 * day, () => {
    const tooCheap = want(ofLeather, 0, { price: '980' })
    purchases.decide(apply([tooCheap, want(ofLeather, 1, { spec: longSpec })], 'refundAll'))
  })
  runAt(now() - minute, () => apply([want(ofPaper, 0, { count: 2 })], 'buyRest'))
  purchases.decide(apply([want(ofPaper, 1, { spec: '原色' })], 'buyRest'))

  const used = want(ofLeather, 2, { name: `中古 ${ofLeather[2]?.name}` })
  const early = want(ofPaper, 2, { name: `${ofPaper[2]?.name} 预售` })
  wishes.tick([used, early], false)
  want(ofPaper, 3, { count: 2 })
}
