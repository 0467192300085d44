import { expect, test } from 'vitest'
import { goodsGetToAnother } from '~/api/goods'
import { userSearchBlockSetGoodsBlocked } from '~/api/lists/searchBlocks'
import { readAppLink } from '~/navigation/links'
import { allGoods } from '~backend/catalogue/goods'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { UsedGoods } from './UsedGoods'

test('a new product links to its second-hand offers, and blocking one updates the total', async () => {
  startMockBackEnd()
  const isUsedToo = ({ isNew, product }: ReturnType<typeof allGoods>[number]) =>
    isNew && allGoods().filter((other) => other.product === product && !other.isNew && other.stock > 0).length > 1
  const offer = allGoods().find(isUsedToo)
  const { action = '' } = (await goodsGetToAnother({ pid: offer?.pid ?? '' })) ?? {}
  const { site_id = '', url = '' } = readAppLink(action)?.query ?? {}
  const used = new UsedGoods({ site_id, url })
  await waitUntil(() => used.list.hasLoaded)
  while (used.list.hasMore) await used.list.loadMore()
  const prices = used.list.items.map(({ price_jp, old_price_jp }) => price_jp || old_price_jp)
  expect(prices).toHaveLength(used.total)
  expect(prices[0]).toBe(used.lowestPrice)
  expect(used.total).toBeGreaterThan(1)

  await signInAs('13800001111')
  const [cheapest, next] = used.list.items
  const about = { pid: cheapest?.pid ?? '', site_id: cheapest?.site_id ?? '' }
  await userSearchBlockSetGoodsBlocked(true, { ...about, pname: '', pimg: '', have_stock: 1, price_jp: '' })
  await used.hide(({ pid }) => pid === about.pid)
  expect([used.total, used.lowestPrice]).toEqual([prices.length - 1, next?.price_jp || next?.old_price_jp])
})
