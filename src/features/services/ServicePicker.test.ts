import { beforeEach, expect, test, vi } from 'vitest'
import { valueAddServiceGetRecommendValueAddServiceByGoodsList } from '~/api/checkout/checkout'
import { noServices, type ServiceKind } from '~/api/checkout/serviceKinds'
import type { ServiceGroup, ServiceItem } from '~/api/checkout/services'
import { preferences } from '~/device/preferences'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { sampleNamed } from '~backend/catalogue/detail/samples'
import { goods } from '~backend/catalogue/goods'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { GroupChoice } from './group/GroupChoice'
import { type ServicesRequest, showServiceGroupSheet } from './openers'
import { ServicePicker } from './ServicePicker'

vi.mock(import('./openers'))
vi.mock(import('~/ui/feedback/confirm'))
// `HtmlContentView` needs a browser.
vi.mock('~/ui/text/html/HtmlContentView', () => ({ HtmlContentView: () => null }))
const answer = (confirmed: boolean) => vi.mocked(showConfirmDialog).mockResolvedValue(confirmed)

const dress = goods.find(({ price, size }) => price > 12_000 && price < 20_000 && size)

beforeEach(async () => {
  preferences.clear()
  vi.mocked(showConfirmDialog).mockReset()
  startMockBackEnd()
  await signInAs('13800001111')
})

async function opened(request: Partial<ServicesRequest> = {}) {
  const picker = new ServicePicker({ goods: { pid: dress?.pid ?? '', purchase_together: true }, ...request })
  await waitUntil(() => Boolean(picker.offer.value))
  const { service_list = [], pic_service_info } = picker.offer.value ?? {}
  const photos = pic_service_info?.service_list ?? []
  const photosOf = (type: number) => photos.find(({ pic_type }) => pic_type === type) as ServiceItem
  async function choose(kind: ServiceKind, type: number, ...ways: number[]) {
    const group = service_list.find(({ field }) => field === kind)
    if (!group) throw new Error(`no group ${kind}`)
    const service = group.service_list.find((each) => each[kind] === type) as ServiceItem
    vi.mocked(showServiceGroupSheet).mockImplementationOnce(async (args) => {
      const choice = new GroupChoice(args)
      for (const value of [type, ...ways]) await choice.choose(service, value)
      return choice.confirm()
    })
    await picker.openGroup(group)
  }
  return { picker, photosOf, choose }
}

test('photos included in an insurance are free, and the summary says so', async () => {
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
  ['photos included in an insurance are removed with it', noServices],
  [
    'photos included in an insurance are removed with it in a reopened sheet, too',
    { ...noServices, insurance_type: 7, pic_type: 1, fromAll: true },
  ],
])('%s', async (_, chosen) => {
  const { picker, choose } = await opened({ chosen })
  await choose('insurance_type', 7)
  expect(picker.chosen.pic_type).toBe(1)
  await choose('insurance_type', 0)
  expect(picker.sum).toMatchObject({ count: 0, total: 0 })
})

test.each([1, 2])('photos (%s) that the user chose before an insurance return when it is removed', async (type) => {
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

test('a new user keeps the photos when they tap the chosen insurance again', async () => {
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
])('a sealed box with insurance %s only gets photos that leave it closed: %s', async (insurance_type, pic_type) => {
  answer(true)
  const { picker, choose } = await opened()
  await choose('packaging_type', 11, 12)
  await choose('insurance_type', insurance_type)
  expect(await picker.confirm()).toMatchObject({ packaging_type: 12, insurance_type, pic_type })
})

test("services of an existing order stay, and don't reduce the price of new ones", async () => {
  const order = { order_sn: '', order_goods_id: '' }
  const { picker, photosOf } = await opened({ chosen: { ...noServices, pic_type: 1 }, order })
  await picker.choosePhotos(photosOf(0))
  expect(picker.chosen.pic_type).toBe(1)
  picker.chosen = { ...picker.chosen, insurance_type: 7 }
  expect([picker.sum.total, picker.paid]).toEqual([700, 200])
})

test("paid photos stay chosen, even if they can't be ordered any more", async () => {
  const chosen = { ...noServices, pic_type: 99 }
  expect((await opened({ chosen })).picker.chosen.pic_type).toBe(0)
  const order = { order_sn: '', order_goods_id: '' }
  expect((await opened({ chosen, order })).picker.chosen.pic_type).toBe(99)
})

test('a sealed box and photos of its contents exclude each other', async () => {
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

test('a box is only sealed if the user confirms the warning', async () => {
  answer(false)
  const { picker, choose } = await opened()
  await choose('packaging_type', 11, 12)
  expect(picker.chosen.packaging_type).toBe(11)
})

test("a packaging that isn't possible any more isn't confirmed with other services", async () => {
  const { picker } = await opened()
  const group = picker.offer.value?.service_list.find(({ field }) => field === 'packaging_type') as ServiceGroup
  const service_list = group.service_list.map((service) => ({ ...service, can_select: false }))
  const choice = new GroupChoice({
    group: { ...group, service_list },
    chosen: { ...noServices, pic_type: 1, packaging_type: 10 },
  })
  expect([choice.service?.packaging_type, choice.confirm()]).toEqual([0, { ...noServices, pic_type: 1 }])
})

test("a service that isn't possible is explained instead of chosen", async () => {
  const { picker, photosOf } = await opened()
  await picker.choosePhotos(photosOf(6))
  expect(picker.chosen.pic_type).toBe(0)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: expect.stringContaining('通电') }))
})

test('a group without a possible service is explained instead of opened', async () => {
  const { picker } = await opened()
  const group = picker.offer.value?.service_list.find(({ field }) => field === 'insurance_type') as ServiceGroup
  vi.mocked(showServiceGroupSheet).mockClear()
  const refused = { can_select: false, error_tips: '大件商品不支持' }
  await picker.openGroup({ ...group, service_list: group.service_list.map((service) => ({ ...service, ...refused })) })
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: '大件商品不支持' }))
  expect(showServiceGroupSheet).not.toHaveBeenCalled()
})

test('a large item is offered no services', async () => {
  const { picker } = await opened({ goods: { pid: sampleNamed('大件商品').pid } })
  const { service_list = [], pic_service_info } = picker.offer.value ?? {}
  const services = [...service_list, pic_service_info].flatMap((group) => group?.service_list ?? [])
  const possible = services.filter(({ can_select, price_jp }) => can_select && price_jp)
  expect([services.length > 5, possible]).toEqual([true, []])
})

test('a user who wants photos first has to leave the common purchase', async () => {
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
    'new users see recommendations, of which none is chosen',
    '13800001110',
    { mayPropose: true },
    { showsAll: false, chosen: noServices },
  ],
  [
    'new users see all services again if they have chosen from them',
    '13800001110',
    { mayPropose: true, chosen: { ...noServices, fromAll: true } },
    { showsAll: true, chosen: noServices },
  ],
  [
    'new users see all services for an item in the cart',
    '13800001110',
    { chosen: { ...noServices, insurance_type: 14 } },
    { showsAll: true, chosen: { insurance_type: 14 } },
  ],
  ['other users see all services', '13800001111', { mayPropose: true }, { showsAll: true, chosen: noServices }],
  ["photos that aren't on offer are removed", '13800001111', { chosen: { ...noServices, pic_type: 6 } }, { chosen: noServices }],
])('%s', async (_, mobile, request, expected) => {
  await signInAs(mobile)
  const { picker } = await opened(request)
  expect(picker).toMatchObject(expected)
})

test("the sheet returns no choice that couldn't be saved", async () => {
  const save = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true)
  const { picker } = await opened({ save })
  expect(await picker.confirm()).toBeUndefined()
  expect(await picker.confirm()).toMatchObject(noServices)
})

test('if the services fail to load, the earlier choice can be confirmed', async () => {
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ code: 1, msg: '系统繁忙' })))
  const chosen = { ...noServices, insurance_type: 7, text: '稳途护PLUS' }
  const picker = new ServicePicker({ goods: { pid: dress?.pid ?? '' }, mayPropose: true, chosen })
  await waitUntil(() => picker.offer.failure !== '')
  expect(await picker.confirm()).toEqual({ ...chosen, fromAll: undefined })
})

test.each([
  ['the checkout offers no photos of a cheap item after the sheet has offered services', 5000, 0],
  ['the checkout offers photos of an expensive item even after the sheet has offered services', 50_000, 1],
])('%s', async (_, from, expected) => {
  await signInAs('13800001110')
  const { pid = '' } = goods.find(({ price, size }) => price >= from && price < from * 2 && size) ?? {}
  const goods_list = [{ pid, service_type: 0 }]
  const offered = async () =>
    (await valueAddServiceGetRecommendValueAddServiceByGoodsList({ goods_list, apply_bundle: false }))?.goods_list.length
  expect(await offered()).toBe(1)
  await opened({ goods: { pid } })
  expect(await offered()).toBe(expected)
})

const offerAlso = (more: object) =>
  changeResponsesOf('/ValueAddService/getConfigV1', (offer) => ({ ...offer, default_selected_service: undefined, ...more }))

const preset = { default_selected_service: { a: { field: 'packaging_type', service_type: 10 }, b: { field: 'no_service' } } }
const gift = { free_service: { field: 'pic_type', pic_type: 2, price_jp: 600, is_free: 1 }, msg: '本月可免费检查1次' }

test.each([
  ['new users start with the first recommendation', {}, false, { pic_type: 1 }],
  ['new users with a gift start with that, among all services', { free_service: gift }, true, { pic_type: 2 }],
  [
    "new users start with the back end's default choice, if it sends one",
    { free_service: gift, default_selected_service: preset },
    false,
    { packaging_type: 10 },
  ],
])('%s', async (_, more, showsAll, chosen) => {
  await signInAs('13800001110')
  offerAlso(more)
  const { picker } = await opened({ mayPropose: true })
  expect(picker).toMatchObject({ showsAll, chosen: { ...noServices, ...chosen } })
})

test.each([
  ['the default choice of the back end is proposed', { default_selected_service: preset }, {}, { packaging_type: 10 }],
  ['a gift is proposed', { free_service: gift }, {}, { pic_type: 2 }],
  [
    'nothing is proposed to a user who has chosen services',
    { default_selected_service: preset },
    { chosen: { ...noServices, pic_type: 2 } },
    { pic_type: 2 },
  ],
  [
    'nothing is proposed for an item in the cart',
    { default_selected_service: preset, free_service: gift },
    { mayPropose: false },
    {},
  ],
])('%s', async (_, more, request, proposed) => {
  offerAlso(more)
  const { picker } = await opened({ mayPropose: true, ...request })
  expect(picker.chosen).toEqual({ ...noServices, ...proposed })
})

test('recommended services neither count nor name an authentication', async () => {
  await signInAs('13800001110')
  const { picker } = await opened({ mayPropose: true })
  picker.chosen = { ...noServices, pic_type: 1, authenticate_type: 1 }
  expect(picker.sum).toMatchObject({ count: 1, text: '开箱拍照' })
  picker.showAll()
  expect(picker.sum.count).toBe(2)
})

test("services of an existing order aren't paid again", async () => {
  const { picker, choose } = await opened({
    order: { order_sn: '', order_goods_id: '' },
    chosen: { ...noServices, pic_type: 1 },
  })
  expect(picker.hasNothingNew).toBe(true)
  await choose('packaging_type', 10)
  expect(picker.hasNothingNew).toBe(false)
})
