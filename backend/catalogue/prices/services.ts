import {
  eachKind,
  insuranceCodes,
  packagingCodes,
  photoCodes,
  type ServiceKind,
  type ServiceValues,
} from '../../../src/api/checkout/serviceKinds.ts'
import type { Goods } from '../goods.ts'
import { sum } from '../lists.ts'
import { inYen } from './money.ts'

export interface Service {
  kind: ServiceKind
  /** The code within the kind. Never 0, which means no service. */
  type: number
  title: string
  /** In yen. */
  price: number
  /** The code of an emoji. */
  icon: string
  about: string
  details?: [title: string, text: string][]
  /** The most that is paid if the item is lost, damaged or the wrong one, in yen. */
  covers?: number
  /** The result of the check if nothing is wrong. */
  result?: string
  photos?: number
  /** The variants of the service. The first one is the default. */
  ways?: { type: number; how: string; tips?: string }[]
  freePhotoCodes?: number[]
}

const covers = { good: 100_000, finest: 500_000 }

export const services: Service[] = [
  {
    kind: 'insurance_type',
    type: insuranceCodes.good,
    title: '稳途护PLUS',
    price: 500,
    icon: '1f6e1',
    about: `国际运输途中丢失或破损，按商品价格全额赔付，最高${inYen(covers.good)}。`,
    details: [
      ['赔付范围', '丢失、破损、错发'],
      ['最高赔付', inYen(covers.good)],
    ],
    covers: covers.good,
    freePhotoCodes: [photoCodes.opened],
  },
  {
    kind: 'insurance_type',
    type: insuranceCodes.finest,
    title: '稳途护PLUS 尊享',
    price: 1200,
    icon: '1f6e1',
    about: `适合相机、手表等贵重商品，最高赔付${inYen(covers.finest)}，并赠送出库返图。`,
    details: [
      ['赔付范围', '丢失、破损、错发、功能故障'],
      ['最高赔付', inYen(covers.finest)],
    ],
    covers: covers.finest,
    freePhotoCodes: [photoCodes.details],
  },
  {
    kind: 'packaging_type',
    type: packagingCodes.stronger,
    title: '外部加固',
    price: 300,
    icon: '1f4e6',
    about: '在包裹外再加一层气泡膜和瓦楞纸，适合易碎商品。',
  },
  {
    kind: 'packaging_type',
    type: packagingCodes.keepsBox,
    title: '保留原箱',
    price: 200,
    icon: '1f4e6',
    about: '保留卖家寄出时的外箱，适合收藏品。',
    ways: [
      { type: packagingCodes.keepsBox, how: '保留原箱，可做入库检查' },
      { type: packagingCodes.sealedBox, how: '保留原快递运输箱且不可拆箱', tips: '不可与其他包裹合单发货' },
    ],
  },
  {
    kind: 'authenticate_type',
    type: 1,
    title: '安心鉴定',
    price: 1800,
    icon: '1f4dc',
    about: '由日本的鉴定机构检查真伪，约需3天。',
  },
  {
    kind: 'pic_type',
    type: photoCodes.opened,
    title: '开箱拍照',
    price: 200,
    icon: '1f4f8',
    photos: 3,
    about: '商品入库后拍摄3张照片，上传到订单详情。',
    details: [['照片包括', '商品正面、侧面和外箱。']],
    ways: [
      { type: photoCodes.opened, how: '拆开外箱后拍照' },
      { type: photoCodes.unopened, how: '不拆外箱拍照' },
    ],
  },
  {
    kind: 'pic_type',
    type: photoCodes.details,
    title: '细节检查',
    price: 600,
    icon: '1f50d',
    photos: 8,
    about: '拆开内包装，拍摄8张细节照片，并与商品描述逐项对照。',
    details: [['照片包括', '正面、侧面、近照和外箱。']],
    result: '已与商品描述逐项对照，没有发现不符。',
  },
  {
    kind: 'pic_type',
    type: photoCodes.powerTest,
    title: '通电测试',
    price: 900,
    icon: '1f50b',
    photos: 5,
    about: '接通电源，确认能够开机，并拍摄5张照片。不检查全部功能。',
    result: '已接通电源，可以开机。',
  },
]

export const servicesOfKind = (kind: ServiceKind) => services.filter((service) => service.kind === kind)

const isOrderedBy = ({ type, ways = [] }: Service, value: number) => type === value || ways.some((way) => way.type === value)

export interface Travel {
  isLarge?: boolean
  /** Whether the item shares a box with others. */
  isShared?: boolean
  /** Whether the seller has sent a wrong item, and no cover pays for that. */
  isWrong?: boolean
}

export const closedBoxText = '保留原箱不可开箱时，无法进行入库检查'

export function objectionToService({ kind, type, title }: Service, { product: { facts }, price }: Goods, travel: Travel = {}) {
  const { isLarge, isShared, isWrong } = travel
  if (isLarge) return '大件商品免费提供入库包裹拍照，不支持其它增值服务'
  if (isShared && kind === 'packaging_type' && type === packagingCodes.keepsBox) return '与其他商品一起发货时，不能保留原箱'
  if (isWrong && (kind === 'insurance_type' || kind === 'authenticate_type')) return `卖家寄错了这件商品，不能再选择${title}`
  if (kind === 'pic_type' && type === photoCodes.powerTest && !facts.has('powered')) return '该商品无需通电，不支持通电测试'
  if (kind === 'authenticate_type' && !facts.has('verifiable')) return '这类商品不支持安心鉴定'
  if (kind === 'authenticate_type' && price < 10_000) return '安心鉴定仅支持10,000日元以上的商品'
  return ''
}

export const canBeAuthenticated = (goods: Goods) =>
  servicesOfKind('authenticate_type').some((service) => !objectionToService(service, goods))

export const chosenServices = (chosen: ServiceValues) => services.filter((service) => isOrderedBy(service, chosen[service.kind]))

export const objectionToChosen = (chosen: ServiceValues, goods: Goods, travel?: Travel) =>
  chosenServices(chosen)
    .map((service) => objectionToService(service, goods, travel))
    .find(Boolean)

export function possibleServices(chosen: ServiceValues, goods: Goods): ServiceValues {
  const impossible = chosenServices(chosen).filter((service) => objectionToService(service, goods))
  return { ...chosen, ...Object.fromEntries(impossible.map(({ kind }) => [kind, 0])) }
}

/** For any number of pieces, in yen. Photos can be free with another service. */
export function servicePrices(chosen: ServiceValues) {
  const ordered = chosenServices(chosen)
  const freeCodes = ordered.flatMap(({ freePhotoCodes = [] }) => freePhotoCodes)
  const isGiven = (service: Service) => service.kind === 'pic_type' && freeCodes.some((type) => isOrderedBy(service, type))
  return ordered.map((service) => ({ service, price: isGiven(service) ? 0 : service.price }))
}

export const mergeServices = (services: ServiceValues, more: ServiceValues) => eachKind((kind) => services[kind] || more[kind])

export const servicesPrice = (chosen: ServiceValues) => sum(servicePrices(chosen).map(({ price }) => price))

export const servicesText = (chosen: ServiceValues) =>
  chosenServices(chosen)
    .map(({ kind, title }) =>
      kind === 'insurance_type' ? `<i class="iconfont icon-plus-insurance" style="font-size: 14px"></i>&nbsp;${title}` : title,
    )
    .join(',')

/** Unknown services count as none. */
export const readServices = (fields: Partial<Record<string, unknown>>) =>
  eachKind((kind) => {
    const value = Number(fields[kind])
    return servicesOfKind(kind).some((service) => isOrderedBy(service, value)) ? value : 0
  })
