import { chanceOf } from './chance.ts'
import { sites } from './sites.ts'

/** A shop or a private seller on one of the sites. */
export interface Seller {
  id: string
  siteId: string
  /** As it stands on the site, and in Chinese. */
  name: string
  nameZh: string
  introduction: string
  introductionZh: string
  avatar: string
  isBusiness: boolean
  goodRatings: number
  badRatings: number
  /** Stars out of 5. */
  score: number
  goodsCount: number
}

const names = [
  ['ねこまち商店', '猫町商店'],
  ['ことり雑貨', '小鸟杂货'],
  ['さくら堂', '樱花堂'],
  ['みかん倉庫', '橘子仓库'],
] as const

export const sellers: Seller[] = sites.flatMap((site) =>
  names.map(([name, nameZh], index) => {
    const chance = chanceOf(`${site.id}${name}`)
    const goodRatings = chance.whole(40, 4800)
    return {
      id: chance.digits(9),
      siteId: site.id,
      name,
      nameZh,
      introduction: `${name}です。丁寧に梱包してお送りします。`,
      introductionZh: `这里是${nameZh}，会仔细包装后寄出。`,
      avatar: '/picture/1f431.svg',
      isBusiness: index % 2 === 0,
      goodRatings,
      badRatings: chance.whole(0, 12),
      score: chance.whole(42, 50) / 10,
      goodsCount: chance.whole(12, 900),
    }
  }),
)

const byId = new Map(sellers.map((seller) => [seller.id, seller]))
export const findSeller = (id: string | undefined) => byId.get(id ?? '')
export const sellersOf = (siteId: string) => sellers.filter((seller) => seller.siteId === siteId)
