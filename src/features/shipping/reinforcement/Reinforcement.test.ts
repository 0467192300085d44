import { beforeEach, expect, test, vi } from 'vitest'
import { orderGetListV1 } from '~/api/orders/operations'
import type { AttachedService, ShippingService } from '~/api/shipping/line'
import { expressGetReinforceListV1, type ReinforceGroup, type ReinforceOptions } from '~/api/shipping/reinforcement'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { showMaterialsSheet } from '../openers'
import type { Filling } from './Filling'
import { Reinforcement } from './Reinforcement'

vi.mock(import('../openers'))

let market: Market

beforeEach(async () => {
  takeToast()
  vi.mocked(showMaterialsSheet).mockClear()
  market = startMockBackEnd()
  await signInAs('13800001115')
})

async function offered({ isMerged = false } = {}) {
  const { list } = await orderGetListV1({ order_status: '30', page: 1 })
  const order = list.find(({ can_choose_express, can_undo_combine }) => can_choose_express && can_undo_combine === isMerged)
  const parcel = { order_sn: order?.order_sn ?? '', express_type: 'JP_EMS' }
  return { parcel, offer: await expressGetReinforceListV1(parcel) }
}

const optionOf = ({ offer }: Reinforcement, type: string) => {
  for (const group of offer.reinforce_list)
    for (const option of group.reinforce_info) {
      if (option.type === type) return { group, option }
      const added = option.attach_service.find((service) => service.type === type)
      if (added) return { group, option, added }
    }
  throw new RangeError(`nothing has the type ${type}`)
}
async function tap(reinforcement: Reinforcement, types: string) {
  for (const type of types.split(' ').filter(Boolean)) {
    const { group, option, added } = optionOf(reinforcement, type)
    await (added ? reinforcement.tapAdded(added, option, group) : reinforcement.tap(option, group))
  }
}

const change = (offer: ReinforceOptions, types: string, changes: Partial<ShippingService>): ReinforceOptions => ({
  ...offer,
  reinforce_list: offer.reinforce_list.map((group) => ({
    ...group,
    reinforce_info: group.reinforce_info.map((option) => (types.includes(option.type) ? { ...option, ...changes } : option)),
  })),
})
const together = (offer: ReinforceOptions): ReinforceOptions => ({
  ...offer,
  reinforce_list: offer.reinforce_list.map((group) => ({ ...group, multiple: true })),
})

test.each<[what: string, before: string, taps: string, after: string, adapt?: (offer: ReinforceOptions) => ReinforceOptions]>([
  ['a new packing option replaces the last one and its services', '3,31', '2', '2'],
  ["the only packing option can't be deselected", '2', '2', '2'],
  ['choosing a service also chooses its packing option', '1', '32', '32,3'],
  ['a new service replaces the last one', '3,31', '32', '32,3'],
  ['tapping a chosen service removes it', '3,31', '31', '3'],
  ['types that are no longer offered are dropped, as are services without their option', '31,7,1', '', '1'],
  ['a packing option that the parcel is too light for is refused', '1', '4', '1'],
  ['some packing options can be combined', '1', '2 3 31 1', '2,3,31', together],
  ['removing a packing option also removes its services', '2,3,31', '3', '2', together],
  [
    'choosing a packing option also chooses its default service',
    '1',
    '3',
    '3,32',
    (offer) => change(offer, '3', { default_attach_selected: '32' }),
  ],
  [
    "the last of the required services can't be removed",
    '3,31',
    '31',
    '3,31',
    (offer) => change(offer, '3', { either_choose_reinforce_list: [31, 32] }),
  ],
])('%s', async (_, lastTypes, taps, after, adapt = (offer) => offer) => {
  for (const isMerged of [false, true]) {
    const { parcel, offer } = await offered({ isMerged })
    const reinforcement = new Reinforcement(parcel, adapt(offer), lastTypes)
    await tap(reinforcement, taps)
    expect(reinforcement.chosen.join()).toBe(after)
  }
})

test('two packing options with the same service each have their own choice', async () => {
  for (const isMerged of [false, true]) {
    const { parcel, offer } = await offered({ isMerged })
    const { attach_service } = optionOf(new Reinforcement(parcel, offer), '3').option
    const reinforcement = new Reinforcement(parcel, change(offer, '2', { attach_service }), '3,31')
    const { option, group } = optionOf(reinforcement, '2')
    const corners = attach_service.find(({ type }) => type === '31') as AttachedService
    expect(reinforcement.chosenOf(option)).toEqual([])
    await reinforcement.tapAdded(corners, option, group)
    expect(reinforcement.chosen).toEqual(['31', '2'])
  }
})

test.each([
  [false, '3,31,32'],
  [true, '32,3'],
])('a packing option can have several services, unless orders were merged: %s', async (isMerged, after) => {
  const { parcel, offer } = await offered({ isMerged })
  const reinforcement = new Reinforcement(parcel, change(offer, '3', { multiple: true }), '3,31')
  await tap(reinforcement, '32')
  expect(reinforcement.chosen.join()).toBe(after)
})

test.each([
  [false, '3'],
  [true, '3,2'],
])('a group with a single choice clears other groups, unless orders were merged: %s', async (isMerged, after) => {
  const { parcel, offer } = await offered({ isMerged })
  const groups = ['3', '2'].map((type) => ({
    ...(offer.reinforce_list[0] as ReinforceGroup),
    multiple: type === '2',
    reinforce_info: offer.reinforce_list.flatMap(({ reinforce_info }) => reinforce_info.filter((one) => one.type === type)),
  }))
  const reinforcement = new Reinforcement(parcel, { ...offer, reinforce_list: groups })
  await tap(reinforcement, '3 31 2')
  expect(reinforcement.chosen.join()).toBe('31,3,2')
  await tap(reinforcement, '31')
  expect(reinforcement.chosen.join()).toBe(after)
})

const content = ({ chosen, offer }: Filling) => [...chosen.map(({ code, qty }) => `${qty} ${code}`), offer?.total_fee_jp]

test('each packing option keeps its own materials, and quick taps all count', async () => {
  for (const isMerged of [false, true]) {
    const { parcel, offer } = await offered({ isMerged })
    const reinforcement = new Reinforcement(parcel, offer, '1')
    const fillingOf = (type: string) => reinforcement.filling(isMerged ? undefined : optionOf(reinforcement, type).option)
    await reinforcement.fill(isMerged ? undefined : optionOf(reinforcement, '1').option)
    expect(fillingOf('1').canChoose).toBe(false)

    await tap(reinforcement, '3')
    const [cushion, paper] = fillingOf('3').offer?.materials ?? []
    if (!cushion || !paper) throw new Error('there are no materials')
    const filling = fillingOf('3')
    await Promise.all([
      filling.toggle(cushion),
      filling.setCount(cushion, 2),
      filling.setCount(cushion, 3),
      filling.toggle(paper),
    ])
    expect(content(filling)).toEqual(['3 cushion', '1 paper', 180])
    await filling.setCount(cushion, 1000)
    expect([takeToast(), ...content(filling)]).toEqual(['该材料不能选择', '3 cushion', '1 paper', 180])

    await tap(reinforcement, '2')
    expect(content(fillingOf('2'))).toEqual([0])
    const later = new Reinforcement(parcel, offer)
    await tap(later, '3')
    const laterFilling = later.filling(isMerged ? undefined : optionOf(later, '3').option)
    expect(content(laterFilling)).toEqual(['3 cushion', '1 paper', 180])
    await laterFilling.clear()
    expect(content(laterFilling)).toEqual([0])
  }
})

test.each([
  ['another option', true, '2'],
  ['a service', false, '31'],
])('materials stay with their packing option if %s is chosen before the response', async (_, isMerged, next) => {
  const { parcel, offer } = await offered({ isMerged })
  const reinforcement = new Reinforcement(parcel, offer, '3')
  const option = isMerged ? undefined : optionOf(reinforcement, '3').option
  const filling = reinforcement.filling(option)
  await reinforcement.fill(option)
  market.faults = [{ path: '/Express/saveBufferMaterialSelection', kind: 'slow', milliseconds: 60, times: 1 }]
  const taps = [filling.setCount({ code: 'cushion' }, 1), filling.setCount({ code: 'paper' }, 1), tap(reinforcement, next)]
  await reinforcement.fill(option)
  expect(content(filling)).toEqual([0])
  await Promise.all(taps)
  expect(content(filling)).toEqual([0])
  await filling.showFor(['3'])
  expect(content(filling)).toEqual(['1 cushion', '1 paper', 100])
})

test('a material among the packing options is saved together with the others', async () => {
  const { parcel, offer } = await offered({ isMerged: true })
  const foam = { item_type: 'buffer_material' as const, code: 'foam', min_qty: 2 }
  const reinforcement = new Reinforcement(parcel, change(offer, '4', { ...foam, readonly: false }), '2')
  const filling = reinforcement.filling()
  await reinforcement.fill()
  await filling.setCount({ code: 'paper' }, 1)
  await tap(reinforcement, '4')
  expect(content(filling)).toEqual(['1 paper', '2 foam', 300])
  expect(vi.mocked(showMaterialsSheet)).toHaveBeenCalledWith({ filling })
})

test("a material among the packing options doesn't change the materials inside one", async () => {
  const { parcel, offer } = await offered()
  const reinforcement = new Reinforcement(parcel, offer, '3')
  const { option } = optionOf(reinforcement, '3')
  const foam = { ...option, item_type: 'buffer_material' as const, code: 'foam' }
  await reinforcement.setCount(foam, 1)
  await reinforcement.filling(option).setCount({ code: 'cushion' }, 2)
  await tap(reinforcement, '31')
  await reinforcement.setCount(foam, 3)
  const later = new Reinforcement(parcel, offer).filling(option)
  await later.showFor(['3'])
  expect(content(later)).toEqual(['2 cushion', '3 foam', 440])
})

test('quick taps on a material among the packing options all count', async () => {
  for (const isMerged of [false, true]) {
    const { parcel, offer } = await offered({ isMerged })
    const foam = { item_type: 'buffer_material' as const, code: 'foam', selected: true, readonly: false }
    const reinforcement = new Reinforcement(parcel, change(offer, '4', foam), '2')
    const { option, group } = optionOf(reinforcement, '4')
    const storedContent = async () => {
      const later = new Reinforcement(parcel, offer, '2')
      const filling = later.filling(isMerged ? undefined : optionOf(later, '2').option)
      await filling.pricing.refresh()
      return content(filling)
    }
    await Promise.all([1, 2, 3].map(() => reinforcement.setCount(option, reinforcement.countOf(option) + 1)))
    expect([reinforcement.countOf(option), await storedContent()]).toEqual([4, ['4 foam', 480]])
    await Promise.all([1, 2, 3].map(() => reinforcement.tap(option, group)))
    expect([reinforcement.isChosen(option), await storedContent()]).toEqual([false, [0]])
  }
})

test("saving an option's materials leaves out those among the packing options", async () => {
  const { parcel, offer } = await offered()
  const foam = { item_type: 'buffer_material' as const, code: 'foam', selected: true }
  const reinforcement = new Reinforcement(parcel, change(offer, '4', foam), '3')
  const { option } = optionOf(reinforcement, '3')
  await reinforcement.fill(option)
  const filling = reinforcement.filling(option)
  await filling.setCount({ code: 'paper' }, 1)
  expect(content(filling)).toEqual(['1 paper', 60])
  await filling.clear()
  expect(content(filling)).toEqual([0])
})

test('a refused material shows a message, even without a packing option', async () => {
  for (const isMerged of [false, true]) {
    const { parcel, offer } = await offered({ isMerged })
    const foam = { item_type: 'buffer_material' as const, code: 'foam', readonly: false }
    const reinforcement = new Reinforcement(parcel, change(offer, '4', foam))
    takeToast()
    market.faults = [{ path: '/Express/saveBufferMaterialSelection', kind: 'refuse', times: 1 }]
    await tap(reinforcement, '4')
    expect(takeToast()).toBeDefined()
  }
})

test("if an option's materials fail to load, changes don't go to another option", async () => {
  const { parcel, offer } = await offered({ isMerged: true })
  const foam = { item_type: 'buffer_material' as const, code: 'foam', readonly: false }
  const reinforcement = new Reinforcement(parcel, change(offer, '4', foam), '2')
  await reinforcement.fill()
  market.faults = [{ path: '/Express/getBufferMaterialList', kind: 'refuse', times: 2 }]
  await tap(reinforcement, '3 4')
  await tap(reinforcement, '2')
  expect(content(reinforcement.filling())).toEqual([0])
})

test('deselecting a packing option shows its materials without the added services', async () => {
  const { parcel, offer } = await offered()
  const reinforcement = new Reinforcement(parcel, offer, '3,31')
  const filling = reinforcement.filling(optionOf(reinforcement, '3').option)
  await filling.showFor(['3', '31'])
  await filling.setCount({ code: 'cushion' }, 2)
  await tap(reinforcement, '2')
  expect(content(filling)).toEqual([0])
})

test('materials can be changed even if the packing option is fixed', async () => {
  const { parcel, offer } = await offered()
  const reinforcement = new Reinforcement(parcel, change(offer, '2 3', { readonly: true }), '3')
  await reinforcement.fill(optionOf(reinforcement, '2').option)
  expect(showMaterialsSheet).not.toHaveBeenCalled()
  const { option } = optionOf(reinforcement, '3')
  await reinforcement.fill(option)
  expect(showMaterialsSheet).toHaveBeenCalledWith({ filling: reinforcement.filling(option) })
})

test('materials can be changed without a chosen packing option', async () => {
  const { parcel, offer } = await offered({ isMerged: true })
  const reinforcement = new Reinforcement(parcel, together(offer))
  await tap(reinforcement, '2 2')
  expect([reinforcement.chosen, reinforcement.filling().canChoose]).toEqual([[], true])
  await reinforcement.fill()
  expect(showMaterialsSheet).toHaveBeenCalledOnce()
})
