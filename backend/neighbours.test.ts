import { beforeEach, expect, test } from 'vitest'
import { pageGetIndexRecommendListV1 } from '~/api/goods/recommended'
import { collectGetListType1 } from '~/api/lists/collect'
import { footPrintGetList } from '~/api/lists/footPrint'
import { goods, visibleGoods } from './catalogue/goods.ts'
import { sum } from './catalogue/lists.ts'
import { latestGoodsOf } from './catalogue/offers.ts'
import { searchGoods, similarGoods } from './catalogue/search/search.ts'
import { sites } from './catalogue/sites.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

beforeEach(() => void startMockBackEnd())

const repeated = (list: { pimg?: string }[]) => list.filter(({ pimg }, index) => !pimg || pimg === list[index - 1]?.pimg)

test.each(['1', '2', '3', '4', '8', '13'])(
  'recommendations of site %s never show the same picture twice in a row',
  async (site) => {
    const { list } = await pageGetIndexRecommendListV1(site, { pay_src: '' })
    expect(list).not.toEqual([])
    expect(repeated(list)).toEqual([])
  },
)

test.each(['13800001111', '13800001112', '13900002223'])(
  'favourites and history of %s never show the same picture twice in a row',
  async (mobile) => {
    await signInAs(mobile)
    const liked = await collectGetListType1({ page: 1 })
    const { list: seen } = await footPrintGetList({ page: 1, count: 30 })
    expect(seen).not.toEqual([])
    expect(repeated([...liked, ...seen].map(({ goods }) => goods ?? {}))).toEqual([])
  },
)

/** The most cards of one thing among 20 neighbours in the first 60 of a list. */
function mostRepeated(list: { product: { thing: string } }[]) {
  const things = list.slice(0, 60).map(({ product }) => product.thing)
  const counts = things.map((thing, index) => sum(things.slice(index, index + 20).map((other) => Number(other === thing))))
  return Math.max(...counts)
}

test('among 20 neighbours, no list of recommendations shows one thing more than twice', () => {
  const lists = [visibleGoods(), ...sites.map(({ id }) => latestGoodsOf(id)).filter(({ length }) => length)]
  const othersBought = goods.filter((_, index) => index % 40 === 0).map((item) => similarGoods(item, 60))
  expect(
    lists
      .concat(othersBought)
      .map(mostRepeated)
      .filter((count) => count > 2),
  ).toEqual([])
})

test.each('相机 包 文具 玩具 衣服 手办 手表 运动鞋 漫画 黑胶'.split(' '))(
  'among 20 results for %s, no thing is shown more than twice, or than the number of products allows',
  (words) => {
    const found = searchGoods({ words })
    const things = new Set(found.map(({ product }) => product.thing))
    expect(mostRepeated(found)).toBeLessThanOrEqual(Math.max(2, Math.ceil(20 / things.size)))
  },
)
