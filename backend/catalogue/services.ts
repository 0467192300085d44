import type { ServiceValues } from '../../src/api/services.ts'
import type { Goods } from './goods.ts'
import { cameras } from './kinds/cameras.ts'
import { games } from './kinds/games.ts'

export const noServices: ServiceValues = { pic_type: 0, packaging_type: 0, insurance_type: 0, authenticate_type: 0 }

/** One thing that the warehouse does with a goods for a price. */
export interface Service {
  field: keyof ServiceValues
  /** What it is ordered by. Never 0. */
  type: number
  title: string
  /** In yen. */
  price: number
  /** What it can also be ordered by, each with how it is done then. */
  ways?: { type: number; how: string; tips?: string }[]
  /** Photos that come free with it. */
  gives?: number[]
}

export const insurances: Service[] = [
  { field: 'insurance_type', type: 1, title: '稳途护PLUS', price: 500, gives: [1] },
  { field: 'insurance_type', type: 2, title: '稳途护PLUS 尊享', price: 1200, gives: [2] },
]

/** Sent home in the seller's own box, which nobody may open. */
export const sealedBox = 12

export const packagings: Service[] = [
  { field: 'packaging_type', type: 10, title: '外部加固', price: 300 },
  {
    field: 'packaging_type',
    type: 11,
    title: '保留原箱',
    price: 200,
    ways: [
      { type: 11, how: '保留原箱，可开箱检查' },
      { type: sealedBox, how: '保留原快递运输箱且不可拆箱', tips: '不可与其他包裹合单发货' },
    ],
  },
]

export const authentications: Service[] = [{ field: 'authenticate_type', type: 1, title: '安心鉴定', price: 1800 }]

export const photos: Service[] = [
  {
    field: 'pic_type',
    type: 1,
    title: '开箱拍照',
    price: 200,
    ways: [
      { type: 1, how: '拆开外箱后拍照' },
      { type: 3, how: '不拆外箱拍照' },
    ],
  },
  { field: 'pic_type', type: 2, title: '细节检查', price: 600 },
  { field: 'pic_type', type: 4, title: '通电测试', price: 900 },
]

export const everyService = [...insurances, ...packagings, ...photos, ...authentications]

export const isOrderedBy = ({ type, ways = [] }: Service, value: number) =>
  type === value || ways.some((way) => way.type === value)

/** What stands against a service for this goods, if anything. */
export function objectionTo({ field, type }: Service, { kind, price }: Goods) {
  if (field === 'pic_type' && type === 4 && kind.department !== cameras && kind.department !== games)
    return '该商品无需通电，不支持通电测试'
  if (field === 'authenticate_type' && price < 10_000) return '安心鉴定仅支持10,000日元以上的商品'
  return ''
}

/** The services that are meant by the numbers. */
export const servicesOf = (chosen: ServiceValues) =>
  everyService.filter((service) => chosen[service.field] !== 0 && isOrderedBy(service, chosen[service.field]))

/** What they cost for one goods, in yen, however many pieces of it there are. */
export function servicesPrice(chosen: ServiceValues) {
  const services = servicesOf(chosen)
  const given = services.flatMap(({ gives = [] }) => gives)
  return services
    .filter((service) => !given.some((type) => service.field === 'pic_type' && isOrderedBy(service, type)))
    .reduce((sum, { price }) => sum + price, 0)
}

/** Reads the `vas_options` of a request. What is no service counts as none. */
export function readServices(json = ''): ServiceValues {
  const asked = JSON.parse(json || '{}') as Partial<Record<string, unknown>>
  const read = (field: keyof ServiceValues) => {
    const value = Number(asked[field])
    return everyService.some((service) => service.field === field && isOrderedBy(service, value)) ? value : 0
  }
  return {
    pic_type: read('pic_type'),
    packaging_type: read('packaging_type'),
    insurance_type: read('insurance_type'),
    authenticate_type: read('authenticate_type'),
  }
}

/** Names the chosen services where the goods is listed. */
export const servicesText = (chosen: ServiceValues) =>
  servicesOf(chosen)
    .map(({ field, title }) =>
      field === 'insurance_type' ? `<i class="iconfont icon-plus-insurance" style="font-size: 14px"></i>&nbsp;${title}` : title,
    )
    .join(',')
