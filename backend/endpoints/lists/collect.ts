import { oneOf } from '../../../src/api/client/read.ts'
import * as api from '../../../src/api/lists/collect.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { objectionToBuying } from '../../catalogue/amounts.ts'
import { auctionStateForShopper, isAuction } from '../../catalogue/auctions.ts'
import { type Goods, onSaleBy } from '../../catalogue/goods.ts'
import { findEntry, pageOf } from '../../catalogue/lists.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { auctionRecord } from '../../catalogue/records.ts'
import { findSeller, type Seller } from '../../catalogue/sellers.ts'
import { greenTag } from '../../catalogue/tags.ts'
import { now } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, isYes, type JsonOf, parseIds, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { goodsRecordFor, sellerRecordFor } from '../../people/forShopper.ts'
import type { Auction } from '../../people/lists/choosePastGoods.ts'
import { endOfAuction, favouritesOf, isFavourite, priceFall } from '../../people/lists/favourites.ts'
import type { SavedItem } from '../../people/lists/savedItems.ts'
import { goodsOrRefuse } from '../goods/goods.ts'

/** `apply` gets the list with the latest first. */
type Filters<Value> = Record<string, [name: string, apply: (list: SavedItem<Value>[]) => SavedItem<Value>[]]>

const ordered =
  <Value>(rank: (saved: SavedItem<Value>) => number) =>
  (list: SavedItem<Value>[]) =>
    [...list].sort((a, b) => rank(a) - rank(b))

const latest = 'latest'

const goodsFilters: Filters<Goods> = {
  [latest]: ['最近收藏', (list) => list],
  available: ['只看有货', (list) => list.filter(({ value }) => !objectionToBuying(value))],
  cheaper: ['已降价', (list) => list.filter((saved) => priceFall(saved) > 0)],
  unavailable: ['已失效', (list) => list.filter(({ value }) => objectionToBuying(value))],
  price_asc: ['价格从低到高', ordered(({ value }) => value.price)],
  price_desc: ['价格从高到低', ordered(({ value }) => -value.price)],
}

const isRunning = (saved: SavedItem<Auction>) => now() < endOfAuction(saved)
/** The moment whose price a list shows for a favourite auction: its end if it is over, otherwise now. */
const momentOfPrice = (saved: SavedItem<Auction>) => (isRunning(saved) ? undefined : endOfAuction(saved))
const shownPrice = (saved: SavedItem<Auction>) => auctionStateForShopper(saved.value, momentOfPrice(saved)).price

const auctionFilters: Filters<Auction> = {
  [latest]: ['最近收藏', (list) => list],
  left_time_asc: ['即将结束', ordered(endOfAuction)],
  price_asc: ['现价从低到高', ordered(shownPrice)],
  price_desc: ['现价从高到低', ordered((saved) => -shownPrice(saved))],
}

/** The share of a seller's good ratings, from 0 to 1. Two sites have stars instead. */
const goodRatingShare = (seller: Seller) =>
  [siteIds.rakuten, siteIds.rakuma].includes(seller.siteId) ? seller.score / 5 : seller.goodRatings / seller.ratings.length

const shopFilters: Filters<Seller> = {
  [latest]: ['最近收藏', (list) => list],
  score_desc: ['评分从高到低', ordered(({ value }) => -goodRatingShare(value))],
  goods_desc: ['在售从多到少', ordered(({ value }) => -onSaleBy(value.id).length)],
}

const filterOptions = (name: string, filters: object): JsonOf<api.CollectFilterOptions> => ({
  default: latest,
  name,
  options: Object.entries(filters).map(([key, [name]]) => ({ key, name })),
})

type ListFields = FieldsOf<ReturnType<typeof api.getList>>

function findSaved<Value extends { name: string; nameZh: string }>(
  list: SavedItem<Value>[],
  filters: Filters<Value>,
  { keyword = '', filter, page, count }: ListFields,
) {
  const words = keyword.toLowerCase().split(/\s+/)
  const fitting = list.filter(({ value: { name, nameZh } }) => {
    const text = `${name} ${nameZh}`.toLowerCase()
    return words.every((word) => text.includes(word))
  })
  const [, apply] = findEntry(filters, filter) ?? []
  return pageOf(apply ? apply(fitting) : fitting, page, Number(count) || 20).list
}

const lists: Record<
  api.FavouriteType,
  (user: Shopper, fields: ListFields) => JsonOf<api.FavouriteGoods | api.FavouriteShop | api.FavouriteAuction>[]
> = {
  [api.favouriteTypes.goods]: (user, fields) =>
    findSaved(favouritesOf(user).goods.latestFirst, goodsFilters, fields).map((saved): JsonOf<api.FavouriteGoods> => {
      const fall = priceFall(saved)
      return { goods: goodsRecordFor(user, saved.value, fall > 0 ? [greenTag(`已降${inYen(fall)}`)] : []) }
    }),
  [api.favouriteTypes.shop]: (user, fields) => {
    const shops = favouritesOf(user).shops.latestFirst.filter(({ value }) => !fields.site_id || value.siteId === fields.site_id)
    return findSaved(shops, shopFilters, fields).map(
      ({ value }): JsonOf<api.FavouriteShop> => ({
        name: value.nameZh,
        seller_info: sellerRecordFor(user, value),
      }),
    )
  },
  [api.favouriteTypes.auction]: (user, fields) => {
    const auctions = favouritesOf(user).auctions.latestFirst.filter((saved) => isYes(fields.status) === isRunning(saved))
    return findSaved(auctions, auctionFilters, fields).map(
      (saved): JsonOf<api.FavouriteAuction> => ({
        id: saved.value.pid,
        name: saved.value.nameZh,
        goods: {
          ...goodsRecordFor(user, saved.value),
          others: { auction: auctionRecord(saved.value, momentOfPrice(saved)) },
        },
      }),
    )
  },
}

const unknownType = () => new Refusal(1, '暂时不能收藏，请更新应用后重试')

function parseType(text?: string) {
  const type = oneOf(api.favouriteTypes)(text)
  if (!type) throw unknownType()
  return type
}

function saveFavourite(user: Shopper, type: api.FavouriteType, id: string | undefined) {
  const { goods, auctions, shops } = favouritesOf(user)
  if (type === api.favouriteTypes.shop) {
    const seller = findSeller(id) ?? refuse(1, '店铺不存在')
    if (!isFavourite(seller, user)) shops.put(seller)
    return
  }
  const item = goodsOrRefuse(id)
  if (isAuction(item) !== (type === api.favouriteTypes.auction)) throw unknownType()
  if (isFavourite(item, user)) return
  if (isAuction(item)) auctions.put(item)
  else goods.put(item)
}

export const collect: Endpoints = {
  '/Collect/getFilterOptions': (): ResponseOf<typeof api.collectGetFilterOptions> => ({
    [api.favouriteTypes.goods]: filterOptions('商品筛选', goodsFilters),
    [api.favouriteTypes.shop]: filterOptions('店铺筛选', shopFilters),
    [api.favouriteTypes.auction]: filterOptions('竞拍筛选', auctionFilters),
  }),
  '/Collect/getList': (fields: ListFields, { user }) => lists[parseType(fields.type)](user, fields),
  '/Collect/collect': ({ type, value }: FieldsOf<typeof api.collectCollect>, { user }) =>
    saveFavourite(user, parseType(type), value),
  '/Collect/cancelCollect': ({ type, values }: FieldsOf<typeof api.collectCancelCollect>, { user }) => {
    const { goods, shops, auctions } = favouritesOf(user)
    const saved = {
      [api.favouriteTypes.goods]: goods,
      [api.favouriteTypes.shop]: shops,
      [api.favouriteTypes.auction]: auctions,
    }[parseType(type)]
    for (const id of parseIds(values, '请选择要取消的收藏')) saved.delete(id)
  },
}
