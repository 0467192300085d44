import { expect, test } from 'vitest'
import { jsonToObject, jsonToString } from '~/api/client/read'
import { pageIndex } from '~/api/content/pages'
import { cardsOnFirstScreen } from '~/features/cards/CardPage'
import { startMockBackEnd } from '~backend/testing'
import { firstCards } from './firstCards'

test('the first screen includes the code of all cards down to the first items', async () => {
  startMockBackEnd()
  const { card_list } = await pageIndex({})
  const types = card_list.map((card) => jsonToString(jsonToObject(card)?.type))
  const seen = types.slice(0, types.indexOf('goods_n') + 1)
  expect(seen.length).toBeGreaterThan(3)
  expect(seen.length).toBeLessThanOrEqual(cardsOnFirstScreen)
  expect(seen.filter((type) => !firstCards.includes(type))).toEqual([])
})
