import { beforeEach, expect, test } from 'vitest'
import { pageGetIndexRecommendListV1 } from '~/api/goods/recommended'
import { collectGetListType1 } from '~/api/lists/collect'
import { footPrintGetList } from '~/api/lists/footPrint'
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
