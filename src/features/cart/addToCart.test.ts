import { beforeEach, expect, test, vi } from 'vitest'
import { preferences } from '~/device/preferences'
import { signIn } from '~/features/signin/signIn'
import { cartCount } from '~/stores/user/counts'
import { feedback } from '~/ui/feedback/feedback'
import { goods as onSale } from '~backend/catalogue/goods'
import { useStandInBackEnd } from '~backend/testing'
import { addToCart } from './addToCart'

vi.mock('~/ui/feedback/confirm')

const { pid, siteId } = onSale.find(({ auction, stock }) => !auction && stock > 3) as (typeof onSale)[number]
const goods = { pid, site_id: siteId, origin_pid: '', count: 1 }

beforeEach(async () => {
  preferences.clear()
  useStandInBackEnd()
  await signIn('13800001110', '8888')
  await cartCount.refresh()
})

/** The next goods are put into the cart or not, and no answer tells which. */
function loseAnswer(hasArrived: boolean) {
  const { fetch } = globalThis
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const isLost = String(asked[0]).includes('/Cart/userAddCart')
    if (!isLost || hasArrived) await fetch(...asked)
    if (isLost) throw new TypeError('Failed to fetch')
    return fetch(...asked)
  })
}

test.each([
  ['goods that arrived without an answer are there, and counted', true, '成功加入购物袋', 1],
  ['goods that did not arrive are not', false, '网络请求失败', 0],
])('%s', async (_, hasArrived, said, count) => {
  loseAnswer(hasArrived)
  expect(await addToCart(goods)).toBe(hasArrived)
  expect([feedback.toast?.text, cartCount.value]).toEqual([said, count])
})
