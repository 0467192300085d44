import { beforeEach, expect, test } from 'vitest'
import { preferences } from '~/device/preferences'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import { othersWith } from '~backend/catalogue/search/search'
import { useStandInBackEnd, when } from '~backend/testing'
import { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { OtherOffers } from './OtherOffers'

beforeEach(() => {
  preferences.clear()
  useStandInBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

test('a goods of several shops names them all, in Chinese while the page is', async () => {
  const goods = onSale.find((item) => item.siteId === '1' && othersWith(item).length > 1) as Goods
  const shops = new Set(othersWith(goods).map(({ seller }) => seller))
  shops.delete(goods.seller)
  const page = new GoodsDetailPageState({ pid: goods.pid }, () => {})
  const others = new OtherOffers(page)
  await when(() => Boolean(others.shops?.length && others.conditions?.length))
  expect([others.shops?.length, others.conditions?.length]).toEqual([shops.size, othersWith(goods).length])
  expect(others.shownWords).toBeUndefined()
  page.translation.toggle()
  await when(() => Boolean(others.shownWords?.size))
  expect(others.shownWords?.get(goods.name)).toBe(goods.nameZh)
  others.dispose()
})
