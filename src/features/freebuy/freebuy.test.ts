import { beforeEach, expect, test, vi } from 'vitest'
import { freePurchaseGetList, freePurchaseUserDelByIds, type Wish } from '~/api/freebuy/freePurchase'
import { openCheckoutPage } from '~/features/checkout/openers'
import { signIn } from '~/features/signin/signIn'
import { appParts } from '~/navigation/appParts'
import { openActionLink } from '~/navigation/links'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { goods } from '~backend/catalogue/goods'
import type { Fault, Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { FreePurchaseDraft } from './form/FreePurchaseDraft'
import { Sending } from './form/Sending'
import { Wishes } from './lists/Wishes'
import { type FormArgs, openFreePurchaseListPage } from './openers'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/navigation/links'))
vi.mock('~/features/checkout/openers', () => ({ openCheckoutPage: vi.fn() }))
vi.mock('./openers', () => ({ openFreePurchaseListPage: vi.fn(), openFreePurchasePage: vi.fn() }))

let market: Market
const close = vi.fn()
const link = 'https://minamo-leather.test/items/2'

beforeEach(async () => {
  vi.resetAllMocks()
  takeToast()
  market = startMockBackEnd()
  await signIn('13800001110', '8888')
})

async function form(args: FormArgs = { link }) {
  const draft = new FreePurchaseDraft(args)
  await waitUntil(() => draft.start.value !== undefined || draft.start.failure !== '')
  draft.agree(true)
  return { draft, sending: new Sending(draft, { phase: 'open', close }) }
}

const wishes = async () => (await freePurchaseGetList()).list.flatMap(({ list }) => list)
const toast = () => takeToast()

test('the form is filled in from the link, and sent only once', async () => {
  const { draft, sending } = await form()
  expect(draft.item).toMatchObject({ name: expect.stringMatching(/./), price: expect.stringMatching(/^\d+$/), count: 1 })
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  await Promise.all([sending.add(), sending.add(), sending.apply()])
  await sending.add()
  expect((await wishes()).map(({ pname }) => pname)).toEqual([draft.item.name])
  expect(openFreePurchaseListPage).toHaveBeenCalledWith({ tab: 'pendingSubmit' })
  expect(openCheckoutPage).not.toHaveBeenCalled()
})

test.each<[what: string, change: (draft: FreePurchaseDraft) => void, words: string]>([
  ['without consent', (draft) => draft.agree(false), '请先同意注意事项'],
  ['without a name', (draft) => draft.changeItem({ name: ' ' }), '请填写商品名称'],
  ['without a price', (draft) => draft.changeItem({ price: '' }), '请填写商品价格'],
  ['with a price of 0', (draft) => draft.changeItem({ price: '0' }), '价格须为1至1,000,000的整数日元'],
  ['for 100 pieces', (draft) => draft.changeItem({ count: 100 }), '数量须为1至99件'],
])("an application can't be sent %s", async (_, change, words) => {
  const { draft, sending } = await form()
  change(draft)
  await sending.apply()
  expect([toast(), await wishes()]).toEqual([words, []])
})

test('the form closes only once the checkout has sent the application', async () => {
  const { draft, sending } = await form()
  draft.changeItem({ spec: '黑色' })
  expect(draft.hasUnsent).toBe(true)
  await sending.apply()
  expect([draft.hasUnsent, close.mock.calls.length]).toEqual([false, 0])
  const [wish] = await wishes()
  expect(vi.mocked(openCheckoutPage).mock.lastCall?.[0].purchase).toEqual({ kind: 'request', ids: [wish?.id] })

  vi.mocked(openCheckoutPage).mockResolvedValue(true)
  await sending.apply()
  expect(close).toHaveBeenCalledOnce()
  expect(openFreePurchaseListPage).toHaveBeenCalledWith({ tab: 'pendingReview' })
})

test('after a lost response, the wish list opens instead of the checkout', async () => {
  const { sending } = await form()
  market.faults = [{ path: '/FreePurchase/buyNow', kind: 'drop', times: 2 }]
  await sending.apply()
  expect(openCheckoutPage).not.toHaveBeenCalled()
  expect(openFreePurchaseListPage).toHaveBeenCalledWith({ tab: 'pendingSubmit' })
})

test('a refusal for an item that the service sells itself offers its page', async () => {
  const { draft, sending } = await form({ link: `https://shop.example.jp/${goods[3]?.pid}` })
  draft.changeItem({ name: '明信片', price: '300' })
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  await sending.add()
  await vi.waitFor(() => expect(openActionLink).toHaveBeenCalledOnce())
  expect(vi.mocked(openActionLink).mock.lastCall).toEqual([
    `vo://mall/goods_detail?pid=${goods[3]?.pid}`,
    { scene: { paySource: 'undefined:goods' } },
  ])
})

test('a wish can be changed, but not once it is gone', async () => {
  await (await form()).sending.add()
  const [wish] = await wishes()
  const [shop] = (await freePurchaseGetList()).list
  const { draft, sending } = await form({ cart_id: wish?.id, site_id: shop?.info.site_id })
  expect(draft.isNew).toBe(false)
  draft.changeItem({ price: '4200', count: 3 })
  await sending.save()
  expect(close).toHaveBeenCalled()
  expect(await wishes()).toMatchObject([{ id: wish?.id, buy_count: 3, goods: { goods_price_jp: '4,200' } }])

  const other = await form({ cart_id: '77', site_id: shop?.info.site_id })
  expect(other.draft.start.failure).toBe('商品已提交或已删除')
})

test('signing in halfway keeps the filled-in form', async () => {
  appParts.signIn = async () => undefined
  userStore.logOutLocally()
  const { draft, sending } = await form()
  await waitUntil(() => (draft.fee.value?.service_fee_jp ?? 0) > 0)
  draft.changeItem({ spec: '黑色' })
  await sending.add()
  expect(toast()).toBe('请先登录')
  await signIn('13800001110', '8888')
  await sending.add()
  expect(await wishes()).toMatchObject([{ goods: { spu_str: '黑色' } }])
})

test('the fee shown belongs to the price typed last', async () => {
  const { draft } = await form()
  await waitUntil(() => (draft.fee.value?.service_fee_jp ?? 0) > 0)
  market.faults = [{ path: '/FreePurchase/getServiceFee', kind: 'slow', milliseconds: 100, times: 1 } satisfies Fault]
  void draft.fee.load(100_000)
  draft.changeItem({ price: '8000' })
  expect(draft.fee.value?.service_fee_jp).toBe(0)
  await waitUntil(() => (draft.fee.value?.service_fee_jp ?? 0) > 0)
  expect(draft.fee.value).toMatchObject({ service_fee_jp: 200, org_service_fee_jp: 400, desc: '首单5折' })
})

test('only ticked wishes go to the checkout, all together', async () => {
  for (const item of [1, 2, 3]) await (await form({ link: `https://minamo-leather.test/items/${item}` })).sending.add()
  const list = new Wishes()
  await list.load()
  const [first, second] = list.goods
  void list.tick(list.goods, false)
  await list.apply()
  expect([toast(), vi.mocked(openCheckoutPage).mock.calls]).toEqual(['请选择要提交的商品', []])

  for (const wish of [first, second]) if (wish) void list.tick([wish], true)
  vi.mocked(openCheckoutPage).mockResolvedValue(true)
  await list.apply()
  expect(vi.mocked(openCheckoutPage).mock.lastCall?.[0].purchase).toEqual({ kind: 'request', ids: [first?.id, second?.id] })
  expect(openFreePurchaseListPage).toHaveBeenCalledWith({ tab: 'pendingReview' })
})

test('wishes deleted in another window disappear after the form or the checkout', async () => {
  for (const item of [1, 2, 3]) await (await form({ link: `https://minamo-leather.test/items/${item}` })).sending.add()
  const list = new Wishes()
  await list.load()
  const [first, second, third] = list.goods as [Wish, Wish, Wish]
  await freePurchaseUserDelByIds([first.id])
  await list.apply()
  expect(list.goods).toEqual([second, third])
  await freePurchaseUserDelByIds([second.id])
  await list.describe(second, '')
  expect(list.goods).toEqual([third])
})
