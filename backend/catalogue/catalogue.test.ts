import { expect, test } from 'vitest'
import { goodsListItem } from '../../src/api/lists/goodsListItem.ts'
import { drawPicture } from '../pictures/index.ts'
import { subjectOf } from '../pictures/subject.ts'
import { auctionRound, isAuction } from './auctions.ts'
import { goodsDetail } from './detail/detail.ts'
import { sampleOf } from './detail/samples/index.ts'
import { brands, hasBrand } from './generators/brands.ts'
import { variantsOf } from './generators/variants.ts'
import { findGoods, type Goods, goods } from './goods.ts'
import { departments } from './kinds/index.ts'
import { buyers } from './posts/people.ts'
import { posts } from './posts/posts.ts'
import { exchangeRate } from './prices/money.ts'
import { goodsRecord } from './records.ts'
import { categoriesOfSite } from './search/categories.ts'
import { hotWords } from './search/hotWords.ts'
import { searchGoods } from './search/search.ts'
import { sellers } from './sellers.ts'
import { siteConfig } from './siteConfig.ts'
import { sites } from './sites.ts'

const amount = (text: unknown) => Number(String(text).replaceAll(',', ''))

test('every product opens, and costs the same on its page as in lists', () => {
  const oneOfEach = [...new Map(goods.map((item) => [item.product, item])).values()]
  const wrong = oneOfEach.filter((item) => {
    const { pid, final_price_jp: price_jp, final_price_rmb: price_rmb } = goodsListItem(goodsRecord(item))
    const found = findGoods(pid)
    const page = found && goodsDetail(found)
    const difference = Math.abs(amount(price_jp) * exchangeRate - amount(price_rmb))
    const agrees = page?.pid === pid && page.final_price_jp === price_jp && page.final_price_rmb === price_rmb
    return !agrees || difference > 0.51 || !(amount(price_jp) > 0)
  })
  expect(wrong).toEqual([])
})

test('every item has its own id, and no screenful repeats a name or picture', () => {
  expect(new Set(goods.map(({ pid }) => pid)).size).toBe(goods.length)
  for (let from = 0; from < goods.length; from += 8) {
    const screen = goods.slice(from, from + 8)
    expect(new Set(screen.map(({ nameZh }) => nameZh)).size).toBe(screen.length)
    expect(new Set(screen.map(({ pictures }) => pictures[0])).size).toBe(screen.length)
  }
})

test('every product has its own photo, and a weight', () => {
  const products = departments.flatMap(({ kinds }) => kinds.flatMap((kind) => kind.products))
  expect(new Set(products.map(({ thing }) => thing)).size).toBe(products.length)
  expect(products.filter(({ grams }) => !(grams > 0))).toEqual([])
})

test('every colour and size of an item opens, and offers the others', () => {
  const pidsOf = (item?: Goods) => (item && variantsOf(item)?.list.map((variant) => variant.goods.pid)) ?? []
  const withVariants = goods.filter((item) => pidsOf(item).length > 0)
  expect(withVariants.length).toBeGreaterThan(50)
  for (const item of withVariants.slice(0, 40)) {
    const pids = pidsOf(item)
    expect(pids).toContain(item.pid)
    expect(pids.map((pid) => findGoods(pid)?.pid)).toEqual(pids)
    expect(new Set(pids.map((pid) => findGoods(pid)?.name)).size).toBe(pids.length)
    expect(pidsOf(findGoods(pids.at(-1)))).toEqual(pids)
  }
})

test('an auction gathers bids until it ends, and starts again after a pause', () => {
  const auctions = goods.filter(isAuction).filter((item) => !sampleOf(item))
  expect(auctions.some((item) => auctionRound(item).endsAt - Date.now() < 30 * 60_000)).toBe(true)
  for (const item of auctions) {
    const { firstEnd, finalPrice, length } = item.auction
    const [early, late, over] = [firstEnd - length / 2, firstEnd - 1, firstEnd + 1000].map((moment) => auctionRound(item, moment))
    expect(late?.price).toBeGreaterThanOrEqual(early?.price ?? 0)
    expect(late?.price).toBeLessThanOrEqual(finalPrice * 1.1 + 10)
    expect([late?.hasEnded, over?.hasEnded]).toEqual([false, true])
    expect(auctionRound(item, firstEnd + 11 * 60_000)).toMatchObject({ hasEnded: false, bids: 0, price: item.auction.startPrice })
  }
})

test('every site has items, and all its categories find some', () => {
  for (const word of hotWords) expect(searchGoods({ words: word }), word).not.toEqual([])
  for (const { id, cnName } of sites) {
    expect(searchGoods({ siteIds: [id] }).length, cnName).toBeGreaterThan(20)
    for (const { id: category, nameZh } of categoriesOfSite(id).flatMap(({ children }) => children)) {
      expect(searchGoods({ siteIds: [id], category }).length, nameZh).toBeGreaterThan(0)
      expect(searchGoods({ siteIds: [id], words: nameZh }), `${cnName}: ${nameZh}`).not.toEqual([])
    }
  }
})

test("the brand filter finds a maker's own items, not all names with the brand", () => {
  const fujifilm = brands.filter(({ nameZh }) => nameZh === '富士').map(({ id }) => id)
  const found = goods.filter((item) => hasBrand(item, fujifilm)).map(({ kind }) => kind.nameZh)
  expect([...new Set(found)].sort()).toEqual(['数码相机', '胶片相机'])
})

test('every picture in the catalogue can be drawn, as a small file', async () => {
  const said = JSON.stringify([
    goods.map(({ pictures }) => pictures),
    posts.map(({ pictures }) => pictures),
    buyers,
    sellers.map(({ avatar }) => avatar),
    siteConfig,
  ])
  const names = [...new Set([...said.matchAll(/\/picture\/([\w-]+)\.\w+/g)].map(([, name = '']) => name))]
  expect(names.length).toBeGreaterThan(1000)
  expect(names.filter((name) => !subjectOf(name) && !drawPicture(name))).toEqual([])
  for (const picture of await Promise.all(names.slice(0, 4).map((name) => drawPicture(name)))) {
    expect(picture?.type).toBe('image/webp')
    expect(picture?.body.length).toBeLessThan(20_000)
  }
})
