import { expect, test } from 'vitest'
import { auctionRound, isAuction } from '../../auctions.ts'
import type { Goods } from '../../goods.ts'
import { day, minute } from '../../time.ts'
import { type SampleName, sampleNamed } from './index.ts'

test.each<[name: SampleName, from: number, to: number]>([
  ['竞拍中，有一口价', 0, 5 * day],
  ['竞拍中，无人出价', 0, 5 * day],
  ['竞拍，一小时内结束', 0, 60 * minute],
  ['竞拍，最后五分钟', 0, 5 * minute],
  ['竞拍已结束', -day, 0],
  ['只能一口价购买', 0, 5 * day],
  ['竞拍，多种日本物流', 0, 5 * day],
  ['煤炉竞拍', 0, 5 * day],
])('at any moment, the time that the sample %s has left is between %d and %d ms', (name, from, to) => {
  const goods = sampleNamed(name) as Goods
  const moments = Array.from({ length: 999 }, (_, index) => Date.now() + index * 17 * minute + index)
  const left = isAuction(goods) ? moments.map((moment) => auctionRound(goods, moment).endsAt - moment) : []
  expect(left).toHaveLength(moments.length)
  expect([Math.min(...left) >= from, Math.max(...left) <= to]).toEqual([true, true])
})
