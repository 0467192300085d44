import { when } from 'mobx'
import { beforeEach, expect, test } from 'vitest'
import type { Market } from '~backend/market'
import { useStandInBackEnd } from '~backend/testing'
import { SiteCards } from './SiteCards'

let market: Market
beforeEach(() => {
  market = useStandInBackEnd()
})

const args = { page_id: 'site-13', site_id: '13' }

test('what others buy on a site follows its cards, when it is wanted, and goes on though its first page failed', async () => {
  const plain = new SiteCards(args)
  market.faults = [{ path: '/Page/getIndexRecommendListV1', kind: 'drop', times: 1 }]
  const site = new SiteCards({ ...args, showRecommended: true })
  await when(() => site.goods?.failure === '网络请求失败')
  await site.refresh()
  expect(new Set(site.goods?.items.map(({ site_id }) => site_id))).toEqual(new Set(['13']))
  expect(plain.cards.cards.length).toBeGreaterThan(4)
  expect(plain.goods).toBeUndefined()
})
