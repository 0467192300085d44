import { expect, test } from 'vitest'
import { type Cargo, cargoOf, type Piece, pieceOf } from '../../../catalogue/freight/cargo.ts'
import { filedEverywhere } from '../../../catalogue/freight/filing.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { type Goods, goods as onSale } from '../../../catalogue/goods.ts'
import type { Department, Kind } from '../../../catalogue/kinds/index.ts'
import type { Coupon } from '../../../catalogue/prices/coupons.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { findRoute, insuranceFee, type Means, quoteFreight, quoteLines, type ShippingOptions } from './freight.ts'

type Name = (Kind | Department)['nameZh']
const ofKind = (name: Name) =>
  onSale.find(({ kind, isNew }) => isNew && (kind.nameZh === name || kind.department.nameZh === name)) as Goods
const piece = (kind: Name, price: number, grams: number, more: Partial<Piece> = {}): Piece => ({
  ...pieceOf({ goods: ofKind(kind), count: 1, price }),
  grams,
  filing: filedEverywhere,
  ...more,
})

const figure = piece('手办模型', 4980, 520)
const shirts = piece('上衣', 3200, 220, { count: 2 })
const both = cargoOf([figure, shirts], true)
const member = { percent: 95, isReinforcedFree: true }
const byNingbo = findRoute('NBHTT_CC') as ShippingRoute

test("a parcel's weight includes its pieces and their box", () => {
  expect([cargoOf([figure]).grams, cargoOf([shirts]).grams, both.grams]).toEqual([680, 590, 1110])
})

const strong: ShippingOptions = { reinforcement: [3], materials: { cushion: 2 } }
test.each<[string, ShippingOptions, total: number, yuan: number]>([
  ['as it comes', {}, 3956, 190.68],
  ['insured', { isInsured: true }, 4306, 207.55],
  ['insured and in a stronger box', { isInsured: true, ...strong }, 4386, 211.41],
])('a merged parcel %s has the expected price', (_how, options, total, yuan) => {
  const quote = quoteFreight(both, byNingbo, options, member)
  expect([quote.total, toYuan(quote.total)]).toEqual([total, yuan])
})

test('the freight bill lists each charge, even those that are free for the member', () => {
  const { charges, totalBefore, weight } = quoteFreight(both, byNingbo, { isInsured: true, ...strong }, member)
  expect(charges.map(({ title, yen, fullPrice }) => [title, yen, fullPrice])).toEqual([
    ['国际运费', 1729, 1820],
    ['顺丰保价费用', 350, 350],
    ['加固服务费', 0, 480],
    ['自选材料费用', 80, 80],
    ['合单服务费', 300, 300],
    ['代缴关税', 1927, 1927],
  ])
  expect([weight.onScale, totalBefore]).toEqual([1340, 4957])
})

test("parcel insurance doesn't charge for what an item's own cover pays", () => {
  const fee = (covered: number) => insuranceFee(cargoOf([{ ...figure, covered }, shirts]))
  expect([0, 1000, 100_000].map(fee)).toEqual([350, 320, 200])
})

const coupon = (more: Partial<Coupon> = {}): Coupon => ({
  id: '',
  name: '',
  value: 500,
  unit: '日元',
  minimum: 3000,
  goesFor: 'shipping',
  perShopper: 1,
  count: 1,
  ...more,
})
test.each<[string, Means, due: number]>([
  ['coupon, points and balance', { coupon: coupon(), points: 320, balance: 2000 }, 1566],
  ['all but the balance, for a friend', { coupon: coupon(), points: 320 }, 3566],
  ['a balance that is more than enough', { balance: 9000 }, 0],
  ['no more than 500 points', { points: 9000 }, 3886],
  ['a coupon below its minimum', { coupon: coupon({ minimum: 5000 }) }, 4386],
  ['a coupon for another shipping method', { coupon: coupon({ place: { id: 'JP_EMS', name: 'EMS' } }) }, 4386],
])('a freight bill paid with %s leaves the right amount due', (_what, means, due) => {
  expect(quoteFreight(both, byNingbo, { isInsured: true, ...strong }, member, means).due).toBe(due)
})

const offersFor = (cargo: Cargo) => quoteLines(cargo, () => ({}), member)
const objections = (cargo: Cargo) =>
  Object.fromEntries(
    offersFor(cargo).flatMap(({ route, objection, ports = [] }) => [
      [route.code, objection?.text],
      ...ports.map((port) => [port.route.code, port.objection?.text]),
    ]),
  )

test('shipping methods that refuse the parcel come last, with their reason', () => {
  expect(offersFor(both).map(({ route, quote, objection }) => [route.line.name, quote.total, objection?.text])).toEqual([
    ['翔澜通专线', 3956, undefined],
    ['EMS', 2818, undefined],
    ['航空小包', 1801, undefined],
    ['海运包裹', 1706, undefined],
    ['翔澜通专线PLUS', expect.any(Number), '合单订单不支持翔澜通专线PLUS'],
    ['书籍光盘专线', expect.any(Number), '仅限书籍和光盘'],
  ])
})

const cake = piece('和果子', 2000, 400)
const lipstick = piece('口红彩妆', 2000, 100)
const teapot = piece('茶壶茶具', 6000, 800)
const bear = piece('毛绒玩偶', 6000, 2600)
test.each<[string, Cargo, Record<string, string | undefined>]>([
  [
    'food',
    cargoOf([cake]),
    { HTT_CC: undefined, NBHTT_CC: '该口岸不能寄送食品', TJHTT_CC: undefined, JP_SHIPPING_EMS: '该物流不能寄送食品' },
  ],
  ['cosmetics', cargoOf([lipstick]), { HTT_CC: undefined, TJHTT_CC: '该口岸不能寄送化妆品' }],
  ['goods that aren’t filed yet', cargoOf([{ ...figure, filing: {} }]), { HTT_CC: '商品尚未备案', JP_EMS: undefined }],
  [
    'several goods over 1000 yuan',
    cargoOf([{ ...figure, price: 21_000 }, shirts]),
    { HTT_CC: '包裹商品总价超过1000元人民币，请拆单或选择EMS' },
  ],
  ['a single expensive piece', cargoOf([{ ...figure, price: 41_000 }]), { HTT_CC: undefined, NBHTT_BC: undefined }],
  [
    'a bulky item',
    cargoOf([bear]),
    { JP_EMS: '包裹体积较大，请先申请测量', JP_MAIL_AIR: '包裹体积重量6.5kg，超过该物流的上限2kg' },
  ],
  [
    'a parcel packed for EMS',
    { ...cargoOf([figure]), packed: { code: 'JP_EMS', grams: 600 } },
    { JP_EMS: undefined, HTT_CC: '包裹已按EMS打包，不能更换物流' },
  ],
  ['an order on hold', { ...cargoOf([figure]), heldBy: '订单称重中，完成后才能操作' }, { JP_EMS: '订单称重中，完成后才能操作' }],
])('shipping methods accept or refuse %s, with a reason', (_what, cargo, expected) => {
  expect(objections(cargo)).toMatchObject(expected)
})

test('only Ningbo insures breakable goods', () => {
  const ports = offersFor(cargoOf([teapot]))[0]?.ports
  expect(ports?.map(({ route, canInsure }) => [route.port, canInsure])).toEqual([
    ['宁波', true],
    ['天津', false],
  ])
})

test('every kind of goods on sale can be shipped', () => {
  const one = new Map(onSale.map((goods) => [goods.kind, goods])).values()
  for (const goods of one) {
    const cargo = { ...cargoOf([pieceOf({ goods, count: 1, price: 1500 })]), isMeasured: true }
    expect(offersFor(cargo)[0]?.objection, goods.kind.nameZh).toBeUndefined()
  }
})
