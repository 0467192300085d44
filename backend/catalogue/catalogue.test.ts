import { expect, test } from 'vitest'
import { goodsListItem } from '../../src/api/lists/goodsListItem.ts'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { drawPicture } from '../pictures/index.ts'
import { subjectOf } from '../pictures/subject.ts'
import { auctionAt, isAuction, isOnSale } from './auctions.ts'
import { goodsDetail } from './detail/detail.ts'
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
import { matches } from './search/matching.ts'
import { searchForShopper, searchGoods } from './search/search.ts'
import { suggestedWords } from './search/suggestions.ts'
import { sellers } from './sellers.ts'
import { siteConfig } from './siteConfig.ts'
import { sites } from './sites.ts'
import { toJapanese } from './translate.ts'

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
  const auctions = goods.filter(isAuction)
  expect(auctions.some((item) => auctionAt(item).endsAt - Date.now() < 30 * 60_000)).toBe(true)
  for (const item of auctions) {
    const { firstEnd, finalPrice, length } = item.auction
    const [early, late, over] = [firstEnd - length / 2, firstEnd - 1, firstEnd + 1000].map((moment) => auctionAt(item, moment))
    expect(late?.price).toBeGreaterThanOrEqual(early?.price ?? 0)
    expect(late?.price).toBeLessThanOrEqual(finalPrice * 1.1 + 10)
    expect([late?.hasEnded, over?.hasEnded]).toEqual([false, true])
    expect(auctionAt(item, firstEnd + 11 * 60_000)).toMatchObject({ hasEnded: false, bids: 0, price: item.auction.startPrice })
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

const kindsOf = (found: Goods[]) => [...new Set(found.slice(0, 4).map(({ kind }) => kind.nameZh))]

test.each([
  ['毛衣', 'T恤衬衫'],
  ['小黑裙', '连衣裙和服'],
  ['裤子', '牛仔裤长裤'],
  ['外套男 秋冬', '外套'],
  ['二手 洞洞鞋', '单鞋凉鞋'],
  ['耐克', '运动鞋'],
  ['耳環', '戒指珠宝'],
  ['セーター', 'T恤衬衫'],
  ['リップ', '口红彩妆'],
  ['平底锅', '菜刀锅具'],
  ['自行车', '滑板骑行观测'],
  ['switch游戏', '游戏软件'],
  ['宝可梦卡牌', '集换式卡牌'],
  ['牛 仔 裤', '牛仔裤长裤'],
  ['马克杯 陶瓷', '餐具便当盒'],
  ['佳能 微单 带原盒', '数码相机'],
  ['煎茶 10包', '茶咖啡'],
  ['行李箱 登機', '行李箱'],
  ['漫画 全套', '漫画全套'],
  ['照相几', '胶片相机', '数码相机'],
  ['shoubiao', '腕表'],
  ['adidsa', '运动鞋'],
  ['佳能ccd', '数码相机'],
  ['奶瓶'],
  ['咖啡机'],
  ['手机壳'],
  ['面包'],
  ['钓箱'],
  ['爸爸 生日 礼物', '腕表', '钢笔圆珠笔'],
])('a search for %s finds %s first', (words, ...kinds) => {
  expect(kindsOf(searchForShopper({ words }).goods)).toEqual(kinds)
})

test.each([
  // Stories, makers and things that aren't on sale
  ['海贼王路飞手办', 'similar', '比例手办'],
  ['ドラゴンボール', 'similar', '比例手办'],
  ['montbel 外套', 'similar', '外套'],
  ['卸妆油', 'similar', '护肤'],
  // Only a maker or model
  ['富士xt30', 'similar', '富士'],
  ['casio', 'exact', '卡西欧'],
  // Colours and sizes
  ['连衣裙 粉', 'exact', '连衣裙 粉色'],
  ['高跟鞋 37 码', 'exact', '高跟鞋 23.5cm'],
  ['毛衣', 'exact', '毛衣'],
  ['佳能 50mm 1.8 镜头', 'similar', '佳能 镜头'],
  // Other words for the same
  ['达瓦 渔轮', 'exact', '达亿瓦 纺车轮'],
  ['皮 钱包', 'exact', '皮革 钱包'],
  ['wool 毛衣 女', 'exact', '羊毛 毛衣'],
  ['gshock 黑', 'exact', 'G-SHOCK'],
  // Parts of words, and words typed with a space inside
  ['连衣', 'exact', '连衣裙'],
  ['露营 灯', 'exact', '露营灯'],
  ['tie hu', 'exact', '铁壶'],
  // An unknown word
  ['行李箱 万向轮', 'similar', '行李箱'],
  // Whom it is for
  ['牛仔裤 男 阔腿', 'similar', '阔腿牛仔裤 女款'],
  ['儿童 羽绒服', 'similar', '羽绒服'],
  // Several things
  ['游戏 手柄', 'exact', '手柄'],
  ['帽子 羊绒围巾 手套', 'similar', '羊绒围巾'],
  ['杂志 相机', 'exact', '相机杂志'],
])('a search for %s finds only %s items: %s', (words, fit, expected) => {
  const { goods, similar } = searchForShopper({ words })
  const names = goods.map(({ nameZh, kind }) => `${kind.nameZh} ${nameZh}`)
  expect(names).not.toEqual([])
  expect(names.filter((name) => !expected.split(' ').every((word) => name.includes(word)))).toEqual([])
  expect(similar).toBe(fit === 'similar')
})

test("the brand filter finds a maker's own items, not all names with the brand", () => {
  const fujifilm = brands.filter(({ nameZh }) => nameZh === '富士').map(({ id }) => id)
  const found = goods.filter((item) => hasBrand(item, fujifilm)).map(({ kind }) => kind.nameZh)
  expect([...new Set(found)].sort()).toEqual(['数码相机', '胶片相机'])
})

test('every suggested word finds fitting items on the sites that are searched by default', () => {
  const onSale = searchGoods({ siteIds: siteConfig.site_config.ai_search.default_site_id, fits: isOnSale })
  expect(suggestedWords.filter((word) => !matches(onSale, word).length)).toEqual([])
})

test('a search for a series finds similar figures, and for unsold goods nothing', () => {
  expect(searchForShopper({ words: '衬衫', siteIds: [siteIds.amazon] }).goods).not.toHaveLength(0)
  expect(searchForShopper({ words: '衬衫', siteIds: [siteIds.magi] }).goods).toHaveLength(0)
  expect(kindsOf(searchForShopper({ words: '奥特曼' }).goods)).toEqual(['恐龙怪兽软胶'])
  expect(searchForShopper({ words: '拖把' }).goods).toHaveLength(0)
})

test('a search finds the same items in Chinese and Latin units', () => {
  const found = searchGoods({ words: '抹茶 40克' })
  expect(found).not.toEqual([])
  expect(searchGoods({ words: '抹茶 40g' })).toEqual(found)
})

test('a Chinese search is translated, a Japanese one is not', () => {
  expect(toJapanese('佳能 相机')).toBe('Canon カメラ')
  expect(toJapanese('腕時計 セイコー 自動巻き')).toBeUndefined()
})

test('a search for a red dress finds only red ones when sorted by price', () => {
  const found = searchForShopper({ words: '红色连衣裙', sort: 'price_asc' }).goods
  expect(found.length).toBeGreaterThan(4)
  expect(found.filter(({ colour }) => colour?.[0] !== 'red')).toEqual([])
})

test('searches find items by their full name, and products by their first two words', () => {
  for (const { nameZh, siteId } of searchGoods({ words: '扭蛋' }))
    expect(searchForShopper({ words: nameZh, siteIds: [siteId] }).goods[0]?.nameZh).toBe(nameZh)
  for (const { product } of goods.filter((_, index) => index % 40 === 0))
    expect(searchForShopper({ words: product.nameZh.split(' ').slice(0, 2).join(' ') }).goods[0]?.product.nameZh).toBe(
      product.nameZh,
    )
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
