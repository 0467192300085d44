import { expect, test } from 'vitest'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { isAuction, isOnSale } from './auctions.ts'
import { descriptionOf } from './detail/description.ts'
import { baseInfoOf } from './detail/fees.ts'
import { questionsOn, remarksOn, sitesOfGoodsRemarks } from './detail/remarks.ts'
// Loaded first, since it changes the items that serve as examples.
import './detail/samples/index.ts'
import { sizeChart } from './detail/sizeChart.ts'
import { colourNames } from './generators/wording.ts'
import { allGoods, type Goods, onSaleBy } from './goods.ts'
import type { Department, Kind } from './kinds/index.ts'
import type { Fact, Product } from './kinds/kind.ts'
import { sum } from './lists.ts'
import { isShippingFree } from './prices/fees.ts'
import { hotWordsOf } from './search/hotWords.ts'
import { searchGoods } from './search/search.ts'
import { sellers } from './sellers.ts'
import { findSite, sites } from './sites.ts'
import { tagTexts } from './tags.ts'
import { minute } from './time.ts'

const is =
  (fact: Fact) =>
  ({ product }: Goods) =>
    product.facts.has(fact)

const isOf =
  (...names: (Kind | Department)['nameZh'][]) =>
  ({ kind }: Goods) =>
    names.includes(kind.nameZh) || names.includes(kind.department.nameZh)

const claims: [words: RegExp, isTrue: (goods: Goods) => unknown][] = [
  [/(?<!近乎)全新|未拆|未开封|未拼|别人送的/, ({ isNew }) => isNew],
  [/近乎全新|伤痕|次数少|成色好|家中保管|整理|回收/, ({ isNew }) => !isNew],
  [/近乎全新/, (goods) => !is('old')(goods)],
  [/(?<!90)年代|江户期|当时物|初代|票根|退坑|签名/, ({ isNew }) => !isNew],
  [/尺码/, ({ size }) => size],
  [/颜色/, ({ colour }) => colour],
  [/功能正常|行货/, is('powered')],
  [/换新电池/, is('quartz')],
  [/正品/, is('verifiable')],
  [/降价/, ({ priceBefore }) => priceBefore],
  [/加价单位|结束时间/, ({ auction }) => auction],
  [/仅此一件/, ({ stock }) => stock === 1],
  [/数量不多/, ({ stock }) => stock < 10],
  [/[免含]日本运费/, isShippingFree],
  [/天内发货/, ({ presaleTime }) => !presaleTime],
  [/预售/, ({ presaleTime }) => presaleTime],
  [/长年/, ({ product }) => !/限定|限量|抽签|福袋|特典|2026/.test(product.nameZh)],
  [/本店|进货|专业卖家/, ({ seller }) => seller.isBusiness],
  [/忍痛|有缘人|需要的人|别人送的|先提问/, ({ seller }) => !seller.isBusiness],
  [/小纸条|以后有缘|第一次买|宠物|预留/, ({ seller }) => !seller.isBusiness],
  [/家店|的店|出货单|收据|保修/, ({ seller }) => seller.isBusiness],
  [/保质期|味道/, is('food')],
  [/易碎|缺口/, is('breakable')],
  [/开机/, is('powered')],
  [/衣长|身高/, is('top')],
  [/平时穿/, is('shoe')],
  [/镜头有/, isOf('相机摄影')],
  [/表盘比/, isOf('腕表')],
  [/唇|敏感肌，用/, isOf('护肤', '口红彩妆')],
  [/一口气读|写过字/, isOf('漫画书籍')],
  [/出价|拍品|保留价|一口价/, ({ auction }) => auction],
  [/便宜一点|直接购买/, ({ auction }) => !auction],
  [/用过几次|霉斑|发黄|有宠物/, ({ isNew }) => !isNew],
  ...colourNames.map(([name, , words]): (typeof claims)[number] => [
    new RegExp(words),
    ({ colour, product }) => colour?.[0] === name || (!colour && product.nameZh.includes(words)),
  ]),
]

test('all claims in a listing, its reviews and its questions are true of its item', () => {
  const wrong = new Map<string, string>()
  for (const goods of allGoods()) {
    const remarks = [...remarksOn(goods), ...questionsOn(goods)].map(({ text }) => text[1])
    const said = [goods.nameZh, descriptionOf(goods, true), ...baseInfoOf(goods, true), ...tagTexts(goods), ...remarks].join(' ')
    for (const [words, isTrue] of claims) if (words.test(said) && !isTrue(goods)) wrong.set(String(words), said)
  }
  expect([...wrong]).toEqual([])
})

test('no buyer reviews a seller or product twice, or in the words of others, and the score is the mean of the stars', () => {
  for (const goods of new Map(allGoods().map((one) => [one.seller, one])).values()) {
    const remarks = remarksOn(goods)
    for (const part of ['nickname', 'text'] as const)
      expect(new Set(remarks.map((remark) => String(remark[part]))).size).toBe(remarks.length)
    if (sitesOfGoodsRemarks.includes(goods.siteId)) continue
    const { ratings, score } = goods.seller
    expect(Math.abs(sum(ratings) / ratings.length - score)).toBeLessThan(0.06)
    expect(sum(remarks.map((remark) => remark.score))).toBe(sum(ratings))
  }
})

test('a used item never costs more than a new one, nor did before its price was lowered', () => {
  const prices = (product: Product, areNew: boolean) =>
    allGoods()
      .filter((goods) => goods.product === product && goods.isNew === areNew)
      .map(({ price, priceBefore = 0 }) => (areNew ? price : Math.max(price, priceBefore)))
  for (const product of new Set(allGoods().map(({ product }) => product)))
    expect(Math.max(0, ...prices(product, false)), product.nameZh).toBeLessThanOrEqual(Math.min(...prices(product, true)))
})

test('a reduced item was more expensive before', () => {
  expect(allGoods().filter(({ price, priceBefore = Number.POSITIVE_INFINITY }) => priceBefore <= price)).toEqual([])
})

test('each size has its line in the size chart, with all measures', () => {
  for (const goods of allGoods()) {
    const { title = [], list = [] } = sizeChart(goods)?.sizes ?? {}
    if (goods.size) expect(list.map(({ name }) => name)).toEqual(goods.product.sizes)
    for (const { name, sizeValue } of list) expect([name, ...sizeValue], goods.nameZh).toHaveLength(title.length)
  }
})

test('bids rise from the first price to the final one, each by another bidder, and leave the last minutes free', () => {
  for (const { nameZh, auction } of allGoods().filter(isAuction)) {
    const { bids, length, startPrice, finalPrice } = auction
    expect(bids[0]?.price ?? startPrice, nameZh).toBe(startPrice)
    if (bids.length > 1) expect(bids.at(-1)?.price, nameZh).toBeGreaterThanOrEqual(finalPrice)
    expect(bids.at(-1)?.after ?? 0).toBeLessThan(length - 5 * minute)
    for (const [index, bid] of bids.slice(1).entries()) {
      const last = bids[index] as typeof bid
      expect([bid.price > last.price, bid.after >= last.after, bid.bidder !== last.bidder], nameZh).toEqual([true, true, true])
    }
  }
})

test('every site and shop has items, and sells only what its name promises', () => {
  const strange = allGoods().filter(
    ({ siteId, seller, kind: { department }, product, isNew }) =>
      !findSite(siteId)?.range.includes(department) ||
      (seller.trade && seller.trade !== department) ||
      (isNew && (product.facts.has('old') || siteId === siteIds.secondStreet)) ||
      (siteId === siteIds.own && product.facts.has('forbidden')),
  )
  expect(strange.map(({ nameZh, seller }) => [nameZh, seller.nameZh])).toEqual([])
  expect(sellers.filter(({ id }) => !onSaleBy(id).length).map(({ siteId, nameZh }) => [siteId, nameZh])).toEqual([])
})

test('every popular search of a site finds at least four items there', () => {
  for (const { id, cnName } of sites) {
    const isRare = (words: string) => searchGoods({ words, siteIds: [id], fits: isOnSale }).length < 4
    expect(hotWordsOf(id).filter(isRare), cnName).toEqual([])
    expect(hotWordsOf(id), cnName).toHaveLength(10)
  }
})
