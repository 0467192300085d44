import type { AuctionPlan } from './auctions.ts'
import { chanceOf } from './chance.ts'
import { type Kind, kinds } from './kinds/index.ts'
import { type Seller, sellersOf } from './sellers.ts'

/** Something on sale. Prices are in yen, times in milliseconds. */
export interface Goods {
  /** Looks like an id of its site; some are longer than a number holds, so it stays a text. */
  pid: string
  siteId: string
  kind: Kind
  seller: Seller
  /** As the seller wrote it, and in Chinese. */
  name: string
  nameZh: string
  /** The first is the one that lists show. */
  pictures: string[]
  price: number
  /** Before a discount. */
  priceBefore?: number
  /** The same goods second-hand, where the site sells both. */
  usedPrice?: number
  isNew: boolean
  condition: string
  conditionZh: string
  /** Nothing left says that it is sold out. */
  stock: number
  /** When a pre-sale is delivered, such as "2025年3月下旬". */
  presaleTime?: string
  auction?: AuctionPlan
  likes: number
  sales: number
  listedAt: number
}

const openedAt = Date.now()
const minute = 60_000

export const goods: Goods[] = kinds.flatMap((kind) =>
  kind.items.flatMap((item) =>
    Array.from({ length: 12 }, (_, number): Goods => {
      const chance = chanceOf(`${item.name}${number}`)
      const siteId = kind.siteIds[number % kind.siteIds.length] as string
      const price = Math.round((item.price * chance.whole(70, 130)) / 10_000) * 100
      return {
        pid: `m${chance.digits(11)}`,
        siteId,
        kind,
        seller: chance.oneOf(sellersOf(siteId)),
        name: `${item.name} ${number + 1}`,
        nameZh: `${item.nameZh} ${number + 1}`,
        pictures: kind.pictures.map((code) => `/picture/${code}.svg`),
        price,
        priceBefore: chance.percent(20) ? Math.round(price * 1.25) : undefined,
        usedPrice: siteId === '1' ? Math.round(price * 0.7) : undefined,
        isNew: chance.percent(30),
        condition: '目立った傷や汚れなし',
        conditionZh: '无明显伤痕污渍',
        stock: chance.percent(6) ? 0 : 1,
        auction:
          siteId === '13'
            ? {
                startPrice: 1000,
                finalPrice: price,
                buyNowPrice: price * 2,
                bids: chance.whole(0, 40),
                length: 86_400_000,
                firstEnd: openedAt + chance.whole(4, 1440) * minute,
              }
            : undefined,
        likes: chance.whole(0, 300),
        sales: chance.whole(0, 80),
        listedAt: openedAt - chance.whole(5, 20_000) * minute,
      }
    }),
  ),
)

const byId = new Map(goods.map((item) => [item.pid, item]))
export const findGoods = (pid: string | undefined) => byId.get(pid ?? '')
export const goodsOfSite = (siteId: string | number | undefined) => goods.filter((item) => item.siteId === String(siteId))
export const goodsOfSeller = (sellerId: string | undefined) => goods.filter((item) => item.seller.id === sellerId)
