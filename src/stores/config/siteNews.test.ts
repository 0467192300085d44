import { beforeEach, expect, test } from 'vitest'
import { useStandInBackEnd } from '~backend/testing'
import { siteNews } from './siteNews'

let market: ReturnType<typeof useStandInBackEnd>
beforeEach(() => {
  market = useStandInBackEnd()
})

test('only a shop that joins after the first look is news, until it is opened', async () => {
  await siteNews.load()
  expect(siteNews.hasNews).toBe(false)
  Object.assign(market, { startedAt: 0 })
  const shops = (await siteNews.load()).free_purchase_site.flatMap(({ site_list }) => site_list)
  const newest = shops.filter(({ web_domain }) => siteNews.isNew(web_domain))
  expect([siteNews.hasNews, newest.length]).toEqual([true, 1])
  siteNews.see(newest[0]?.web_domain ?? '')
  expect(siteNews.hasNews).toBe(false)
})
