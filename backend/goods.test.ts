import { beforeEach, expect, test } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { askForCheaperPrice, askInMessage } from '~/api/checkout/cheaper'
import { translateGetTextToZh } from '~/api/content/translate'
import { goodsDetail, goodsRelation, recommendGetItemToItemGoods } from '~/api/goods'
import { goodsAskGetConfig, goodsAskSendMsg } from '~/api/goods/ask'
import { goodsGetGoodsCheaperInfo, orderCheckCheap } from '~/api/goods/cheaper'
import { orderGetShippingEstimateV2 } from '~/api/goods/freight'
import { goodsGetGoodsByOriginUrlV1 } from '~/api/goods/goodsLinks'
import { goodsGetRelShopList, goodsGetRelShopWords } from '~/api/goods/offers'
import { pageGetIndexRecommendListV1 } from '~/api/goods/recommended'
import { goodsApplyCreate, goodsGetBaseInfo } from '~/api/goods/unfreeze'
import { postGetPostsDetail } from '~/api/posts/posts'
import { readAppLink } from '~/navigation/links'
import { parseAmount } from '~/ui/text/price/amounts'
import { onSaleSince } from './catalogue/auctions.ts'
import { sampleNamed } from './catalogue/detail/samples/index.ts'
import { findGoods, type Goods, isVisible, goods as onSale } from './catalogue/goods.ts'
import { posts } from './catalogue/posts/posts.ts'
import { minute } from './catalogue/time.ts'
import type { Market } from './market.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

test('a restricted item is requested once, and on sale three minutes later', async () => {
  const { pid } = sampleNamed('含敏感信息，可申请')
  const application = { pid, note: '这只是一本普通的书', rel_words: '', disable_desc: '' }
  await expect(goodsApplyCreate({ ...application, note: ' ' })).rejects.toThrow('请填写申请理由')
  expect((await goodsGetBaseInfo({ pid })).apply_status).toBe(1)
  await goodsApplyCreate(application)
  expect((await goodsGetBaseInfo({ pid })).apply_status).toBe(0)
  await expect(goodsApplyCreate(application)).rejects.toThrow('正在审核中')
  await expect(goodsDetail({ pid })).rejects.toThrow('含敏感信息')
  market.ahead = 3 * minute
  expect((await goodsDetail({ pid })).pid).toBe(pid)
  const [newest] = await messageGetMessageListByUidAndType({ type: 3, count: 20 })
  expect(newest).toMatchObject({ title: '解除限制申请已通过', action: `vo://mall/goods_detail?pid=${pid}` })
})

test.each(['3', '23'])("on site %s, an item's second list of recommendations repeats none of the first", async (siteId) => {
  const { pid, seller } = onSale.find((item) => item.siteId === siteId) as Goods
  const first = await goodsRelation({ pid })
  const { similar_products: second } = await recommendGetItemToItemGoods({ pid, page: 0 })
  expect(first.length).toBeGreaterThan(3)
  expect(second.filter((item) => first.some((other) => other.pid === item.pid))).toEqual([])
  // On site 23 the first list is called 店铺上新商品 and shows new goods of the same shop.
  if (siteId === '23') expect(first.every((item) => findGoods(item.pid)?.seller === seller)).toBe(true)
})

test.each(['3', '13'])('the list below the page of site %s begins with what has come on sale last', async (siteId) => {
  const { list } = await pageGetIndexRecommendListV1(siteId, { pay_src: '' })
  const since = list.map(({ pid }) => onSaleSince(findGoods(pid) as Goods))
  expect(since).toHaveLength(20)
  expect(Math.min(...since.slice(0, 5))).toBeGreaterThan(Math.max(...since.slice(-5)))
  expect(Math.max(...since)).toBe(
    Math.max(...onSale.filter(isVisible).flatMap((item) => (item.siteId === siteId ? onSaleSince(item) : []))),
  )
})

test("an item takes one offer, and refused offers don't reduce the number left", async () => {
  const { pid, price } = onSale.find((item) => item.siteId === '3' && item.price > 5000 && item.stock > 0) as Goods
  const offer = (price_jp: string) => askForCheaperPrice({ pid, price_jp })
  const info = await goodsGetGoodsCheaperInfo({ pid })
  expect(await orderCheckCheap({ pid, price_jp: '1', cheaper_type: '2' })).toBe(false)
  await expect(offer(String(price / 2))).rejects.toThrow('最低还价')
  await offer(info.rate_list[0]?.price_jp ?? '')
  await expect(offer(info.rate_list[1]?.price_jp ?? '')).rejects.toThrow('您已还价')
  const after = await goodsGetGoodsCheaperInfo({ pid })
  expect(Number(info.remaining_cheaper_times) - Number(after.remaining_cheaper_times)).toBe(1)
  expect([after.user_can_cheap, after.cheapened_price_jp]).toEqual([false, info.rate_list[0]?.price_jp])
})

test("an accepted offer becomes the item's price, and the seller answers its message", async () => {
  const { pid } = onSale.find((item) => item.siteId === '3' && item.price > 5000 && item.stock > 0) as Goods
  const asked = (await goodsGetGoodsCheaperInfo({ pid })).rate_list[0]?.price_jp ?? ''
  await askInMessage({ pid, price_jp: asked })
  market.ahead = 2 * minute
  const { final_price_jp, ask_third } = await goodsDetail({ pid })
  expect(parseAmount(final_price_jp)).toBe(Number(asked))
  const said = ask_third?.list.slice(0, 2).map(({ content }) => content) ?? []
  expect(said[0]).toContain('ありがとうございます')
  const inChinese = ['感谢留言，已改为您的价格。', `打扰了，请问可以${final_price_jp}日元出售吗？`]
  expect(await translateGetTextToZh(said)).toEqual(inChinese)
  const messages = await messageGetMessageListByUidAndType({ type: 3, count: 20 })
  expect(messages.map(({ title }) => title)).toEqual(expect.arrayContaining(['卖家接受了您的价格', '卖家回复了您的留言']))
})

test('a message to a seller is paid from the balance', async () => {
  const { pid } = onSale.find(({ stock, auction, siteId }) => siteId === '3' && stock && !auction) ?? { pid: '' }
  const configBefore = await goodsAskGetConfig({ pid })
  await goodsAskSendMsg(pid, configBefore?.detail[0]?.tpl_type ?? '', {})
  const after = await goodsAskGetConfig({ pid })
  expect(Number(configBefore?.user_balance_info?.total_amount) - Number(after?.user_balance_info?.total_amount)).toBe(
    configBefore?.price_jp,
  )
})

test('other offers have the shop name of their own page, and a translated condition', async () => {
  const asked = { ...(onSale.find(({ siteId }) => siteId === '1') ?? { pid: '' }), origin_pid: '', site_id: '1' }
  const list = await goodsGetRelShopList(asked)
  const words = await goodsGetRelShopWords(asked)
  const offers = list?.seller_list ?? []
  const shops = offers.map(({ shop_name }) => shop_name)
  expect(shops.length).toBeGreaterThan(0)
  expect(new Set(shops).size).toBe(shops.length)
  for (const { action, goods_condition, shop_name } of offers) {
    expect(shop_name).toBe(findGoods(readAppLink(action)?.query.pid ?? '')?.seller.nameZh)
    expect(words.get(goods_condition)).toBeTruthy()
  }
})

test("freight examples have the goods, shipping method and days of their buyer's post", async () => {
  const mentioned = posts.flatMap(({ goods }) => goods)
  const estimates = mentioned.map(({ pid }) => orderGetShippingEstimateV2({ pid, ai_fast_filter: 0 }))
  const orders = (await Promise.all(estimates)).flatMap(({ items }) => items).filter(({ share_action }) => share_action)
  expect(orders.length).toBeGreaterThan(5)
  for (const { share_action, goods_action, shipping_way, use_logistics_day } of orders) {
    const { posts_info } = await postGetPostsDetail({ post_id: readAppLink(share_action)?.query.post_id ?? '' })
    expect(posts_info.ext_data).toMatchObject({ express_type: shipping_way, shipping_time: `${use_logistics_day}天` })
    expect(posts_info.goods_list.map(({ action }) => action)).toContain(goods_action)
  }
})

test.each([
  ['https://jp.mercari.com/item/m12345678901', 0, '煤炉'],
  ['https://merc.li/a1B2c3', 0, '煤炉'],
  ['https://auctions.yahoo.co.jp/jp/auction/x1234567890', 0, '雅虎日拍'],
  ['https://item.rakuten.co.jp/shop/1/', 0, '乐天市场'],
  ['https://item.rakuma.rakuten.co.jp/1', 0, '乐天拉库玛'],
  ['https://notmercari.com/item/1', 0, undefined],
  ['https://neko-no-te.jp/goods/12', 2, undefined],
])('the link %s is of type %s and from site %s', async (url, type, site_name) => {
  const found = await goodsGetGoodsByOriginUrlV1({ url })
  expect([found?.type, found?.data?.site_name]).toEqual([type, site_name])
})
