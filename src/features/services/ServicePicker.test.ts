import { beforeEach, expect, test, vi } from 'vitest'
import { valueAddServiceGetRecommendValueAddServiceByGoodsList } from '~/api/checkout/checkout'
import { noServices, type ServiceKind } from '~/api/checkout/serviceKinds'
import type { ServiceGroup, ServiceItem } from '~/api/checkout/services'
import { preferences } from '~/device/preferences'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { goods } from '~backend/catalogue/goods'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { GroupChoice } from './group/GroupChoice'
import { type ServicesRequest, showServiceGroupSheet } from './openers'
import { ServicePicker } from './ServicePicker'

vi.mock('./openers')
vi.mock('~/ui/feedback/confirm')
// `HtmlContentView` needs a browser.
vi.mock('~/ui/text/html/HtmlContentView', () => ({ HtmlContentView: () => null }))
const answer = (confirmed: boolean) => vi.mocked(showConfirmDialog).mockResolvedValue(confirmed)

const dress = goods.find(({ price, size }) => price > 12_000 && price < 40_000 && size)

beforeEach(async () => {
  preferences.clear()
  vi.mocked(showConfirmDialog).mockReset()
  startMockBackEnd()
  await signInAs('13800001111')
})

async function opened(asked: Partial<ServicesRequest> = {}) {
  const picker = new ServicePicker({ goods: { pid: dress?.pid ?? '', purchase_together: true }, ...asked })
  await waitUntil(() => Boolean(picker.offer.value))
  const { service_list = [], pic_service_info } = picker.offer.value ?? {}
  const photos = pic_service_info?.service_list ?? []
  const photosOf = (type: number) => photos.find(({ pic_type }) => pic_type === type) as ServiceItem
  /** Chooses a service in the sheet of its group, and confirms the sheet. */
  async function choose(kind: ServiceKind, type: number, ...ways: number[]) {
    const group = service_list.find(({ field }) => field === kind)
    if (!group) throw new Error(`no group ${kind}`)
    const service = group.service_list.find((each) => each[kind] === type) as ServiceItem
    vi.mocked(showServiceGroupSheet).mockImplementationOnce(async (asked) => {
      const choice = new GroupChoice(asked)
      for (const value of [type, ...ways]) await choice.choose(service, value)
      return choice.confirm()
    })
    await picker.openGroup(group)
  }
  return { picker, photosOf, choose }
}

test('photos that come with an insurance cost nothing, and the choice says so', async () => {
  const { picker, choose, photosOf } = await opened()
  await picker.choosePhotos(photosOf(1))
  expect(picker.sum).toMatchObject({ count: 1, total: 200 })
  await choose('insurance_type', 7)
  await choose('packaging_type', 10)
  expect(picker.sum).toMatchObject({ count: 3, total: 800 })
  expect(await picker.confirm()).toMatchObject({ insurance_type: 7, packaging_type: 10, pic_type: 1, fromAll: true })
  expect(picker.sum.text).toMatch(/稳途护PLUS.*赠送.*,外部加固,开箱拍照$/)
  await picker.choosePhotos(photosOf(2))
  expect(picker.sum.total).toBe(1400)
  // If the insurance stays the same, so do the photos that the user has chosen since.
  await choose('insurance_type', 7)
  expect(picker.chosen.pic_type).toBe(2)
})

test.each([
  ['at once', noServices],
  ['when the sheet is opened again', { ...noServices, insurance_type: 7, pic_type: 1, fromAll: true }],
])('photos that came with an insurance go with it, %s', async (_, chosen) => {
  const { picker, choose } = await opened({ chosen })
  await choose('insurance_type', 7)
  expect(picker.chosen.pic_type).toBe(1)
  await choose('insurance_type', 0)
  expect(picker.sum).toMatchObject({ count: 0, total: 0 })
})

test.each([1, 2])('photos %s that the user chose himself stay when the insurance goes that brought its own', async (type) => {
  const { picker, choose, photosOf } = await opened()
  await picker.choosePhotos(photosOf(type))
  await choose('insurance_type', 7)
  expect(picker.chosen.pic_type).toBe(1)
  await choose('insurance_type', 0)
  expect(picker.chosen).toEqual({ ...noServices, pic_type: type })
  await choose('insurance_type', 7)
  await picker.openGroup({ field: 'no_service' } as ServiceGroup)
  expect(picker.chosen).toEqual({ ...noServices, pic_type: type })
})

test('a newcomer keeps the photos when he taps the chosen insurance again', async () => {
  await signInAs('13800001110')
  const { picker } = await opened({ mayPropose: true })
  const { recommend_service = [] } = picker.offer.value?.recommend_service ?? {}
  const [photos, insurance] = recommend_service
  for (const service of [photos, insurance, insurance]) if (service) await picker.chooseRecommended(service)
  expect(picker.chosen).toEqual({ ...noServices, pic_type: 1, insurance_type: 7 })
})

test.each([
  [7, 3],
  [14, 0],
])('a box that stays closed can be insured by %s, with photos that leave it closed or none', async (insurance_type, pic_type) => {
  answer(true)
  const { picker, choose } = await opened()
  await choose('packaging_type', 11, 12)
  await choose('insurance_type', insurance_type)
  expect(await picker.confirm()).toMatchObject({ packaging_type: 12, insurance_type, pic_type })
})

test('what an order has already stays, and takes nothing off what is added', async () => {
  const order = { order_sn: '', order_goods_id: '' }
  const { picker, photosOf } = await opened({ chosen: { ...noServices, pic_type: 1 }, order })
  await picker.choosePhotos(photosOf(0))
  expect(picker.chosen.pic_type).toBe(1)
  picker.chosen = { ...picker.chosen, insurance_type: 7 }
  expect([picker.sum.total, picker.paid]).toEqual([700, 200])
})

test('photos that are paid for stay, also where they can be ordered no more', async () => {
  const chosen = { ...noServices, pic_type: 99 }
  expect((await opened({ chosen })).picker.chosen.pic_type).toBe(0)
  const order = { order_sn: '', order_goods_id: '' }
  expect((await opened({ chosen, order })).picker.chosen.pic_type).toBe(99)
})

test('a box that must stay closed and photos of its content exclude each other', async () => {
  answer(true)
  const { picker, choose, photosOf } = await opened()
  await choose('packaging_type', 11, 12)
  expect(picker.chosen.packaging_type).toBe(12)
  await picker.choosePhotos(photosOf(2))
  expect(picker.chosen.pic_type).toBe(0)
  await picker.choosePhotos(photosOf(1), photosOf(1).attach_service[1])
  expect(picker.chosen.pic_type).toBe(3)
  expect(await picker.confirm()).toMatchObject({ packaging_type: 12, pic_type: 3 })
})

test('a box stays open to the warehouse unless the user confirms the warning', async () => {
  answer(false)
  const { picker, choose } = await opened()
  await choose('packaging_type', 11, 12)
  expect(picker.chosen.packaging_type).toBe(11)
})

test('a packaging that the goods cannot have any more is not confirmed with the rest', async () => {
  const { picker } = await opened()
  const group = picker.offer.value?.service_list.find(({ field }) => field === 'packaging_type') as ServiceGroup
  const service_list = group.service_list.map((service) => ({ ...service, can_select: false }))
  const choice = new GroupChoice({
    group: { ...group, service_list },
    chosen: { ...noServices, pic_type: 1, packaging_type: 10 },
  })
  expect([choice.service?.packaging_type, choice.confirm()]).toEqual([0, { ...noServices, pic_type: 1 }])
})

test('what cannot be done with a goods is explained, not chosen', async () => {
  const { picker, photosOf } = await opened()
  await picker.choosePhotos(photosOf(6))
  expect(picker.chosen.pic_type).toBe(0)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: expect.stringContaining('通电') }))
})

test('who wants photos leaves the common purchase first', async () => {
  togetherPurchase.set(true)
  const onTogetherPurchaseLeft = vi.fn()
  const { picker, photosOf } = await opened({ onTogetherPurchaseLeft })
  answer(false)
  await picker.choosePhotos(photosOf(1))
  expect(togetherPurchase.value).toBe(true)
  answer(true)
  await picker.choosePhotos(photosOf(1))
  expect(onTogetherPurchaseLeft).toHaveBeenCalledOnce()
  expect(picker.chosen.pic_type).toBe(0)
  await picker.choosePhotos(photosOf(1))
  expect(picker.chosen.pic_type).toBe(1)
})

test.each([
  [
    'newcomers see recommendations, of which none is ticked',
    '13800001110',
    { mayPropose: true },
    { showsAll: false, chosen: noServices },
  ],
  [
    'their own choice stays',
    '13800001110',
    { mayPropose: true, chosen: { ...noServices, fromAll: true } },
    { showsAll: true, chosen: noServices },
  ],
  [
    'so does what lies in a cart',
    '13800001110',
    { chosen: { ...noServices, insurance_type: 14 } },
    { showsAll: true, chosen: { insurance_type: 14 } },
  ],
  ['members see all', '13800001111', { mayPropose: true }, { showsAll: true, chosen: noServices }],
  ['photos that are not on offer go', '13800001111', { chosen: { ...noServices, pic_type: 6 } }, { chosen: noServices }],
])('%s', async (_, mobile, asked, expected) => {
  await signInAs(mobile)
  const { picker } = await opened(asked)
  expect(picker).toMatchObject(expected)
})

test('a choice that could not be kept is not answered', async () => {
  const save = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true)
  const { picker } = await opened({ save })
  expect(await picker.confirm()).toBeUndefined()
  expect(await picker.confirm()).toMatchObject(noServices)
})

test('who buys without seeing the offer keeps what was chosen, and hears of proposals the next time', async () => {
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ code: 1, msg: '系统繁忙' })))
  const chosen = { ...noServices, insurance_type: 7, text: '稳途护PLUS' }
  const picker = new ServicePicker({ goods: { pid: dress?.pid ?? '' }, mayPropose: true, chosen })
  await waitUntil(() => picker.offer.failure !== '')
  expect(await picker.confirm()).toEqual({ ...chosen, fromAll: undefined })
})

test('the checkout offers no services that the sheet has offered before', async () => {
  await signInAs('13800001110')
  const goods_list = JSON.stringify([{ pid: dress?.pid, service_type: 0 }])
  const offered = async () =>
    (await valueAddServiceGetRecommendValueAddServiceByGoodsList({ goods_list, apply_bundle: false }))?.goods_list.length
  expect(await offered()).toBe(1)
  await opened({ mayPropose: true })
  expect(await offered()).toBe(0)
})

/** Adds something to the services that the back end offers, and lets it select none by itself. */
const offerAlso = (more: object) =>
  changeResponsesOf('/ValueAddService/getConfigV1', (offer) => ({ ...offer, default_selected_service: undefined, ...more }))

const preset = { default_selected_service: { a: { field: 'packaging_type', service_type: 10 }, b: { field: 'no_service' } } }
const gift = { free_service: { field: 'pic_type', pic_type: 2, price_jp: 600, is_free: 1 }, msg: '本月可免费检查1次' }

test.each([
  ['recommendations start with the first one', {}, false, { pic_type: 1 }],
  ['a gift start with that, among all services', { free_service: gift }, true, { pic_type: 2 }],
  ['a selection start with that', { free_service: gift, default_selected_service: preset }, false, { packaging_type: 10 }],
])('newcomers whom the back end sends %s', async (_, more, showsAll, chosen) => {
  await signInAs('13800001110')
  offerAlso(more)
  const { picker } = await opened({ mayPropose: true })
  expect(picker).toMatchObject({ showsAll, chosen: { ...noServices, ...chosen } })
})

test.each([
  ['what the market chooses', { default_selected_service: preset }, {}, { packaging_type: 10 }],
  ['a gift', { free_service: gift }, {}, { pic_type: 2 }],
  [
    'neither beside an own choice',
    { default_selected_service: preset },
    { chosen: { ...noServices, pic_type: 2 } },
    { pic_type: 2 },
  ],
  ['neither in a cart', { default_selected_service: preset, free_service: gift }, { mayPropose: false }, {}],
])('%s is proposed', async (_, more, asked, proposed) => {
  offerAlso(more)
  const { picker } = await opened({ mayPropose: true, ...asked })
  expect(picker.chosen).toEqual({ ...noServices, ...proposed })
})

test('what newcomers see at first neither counts nor names an authentication', async () => {
  await signInAs('13800001110')
  const { picker } = await opened({ mayPropose: true })
  picker.chosen = { ...noServices, pic_type: 1, authenticate_type: 1 }
  expect(picker.sum).toMatchObject({ count: 1, text: '开箱拍照' })
  picker.showAll()
  expect(picker.sum.count).toBe(2)
})

test('services that an order has already are not paid again', async () => {
  const { picker, choose } = await opened({
    order: { order_sn: '', order_goods_id: '' },
    chosen: { ...noServices, pic_type: 1 },
  })
  expect(picker.hasNothingNew).toBe(true)
  await choose('packaging_type', 10)
  expect(picker.hasNothingNew).toBe(false)
})
