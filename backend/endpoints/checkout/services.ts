import {
  insuranceCodes,
  packagingCodes,
  photoCodes,
  type ServiceKind,
  serviceKinds,
} from '../../../src/api/checkout/serviceKinds.ts'
import type { ServiceGroup, ServiceItem, valueAddServiceGetConfigV1 } from '../../../src/api/checkout/services.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { exchangeRate } from '../../catalogue/prices/money.ts'
import {
  canBeAuthenticated,
  chosenServices,
  objectionToService,
  type Service,
  servicesOfKind,
  type Travel,
} from '../../catalogue/prices/services.ts'
import { type Endpoints, type Fields, type FieldsOf, isYes, type JsonOf, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { isLargeFor } from '../../people/largeGoods.ts'
import { offeredServices } from '../../people/offeredServices.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { asOrdered, type OrderItem, serviceConditions } from '../../people/orders/order.ts'
import { hasPaid } from '../../people/standing.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { goodsOrRefuse } from '../goods/goods.ts'

interface ServiceContext {
  goods: Goods
  travel: Travel
  /** The item in its order, once it was ordered. */
  item?: OrderItem
}

const iconOf = (code: string) => photoUrl(`icon-${code}`)

/** If ordered with the item, the price paid, which is lower in a first order. */
function priceFor(service: Service, item?: OrderItem) {
  const isOrdered = item && chosenServices(asOrdered(item).services).includes(service)
  return isOrdered ? Math.round(service.price * (item.servicesShare ?? 1)) : service.price
}

function itemRecord(service: Service, { goods, travel, item }: ServiceContext): JsonOf<ServiceItem> {
  const { kind, type, title, icon, about, details = [], photos, ways = [], freePhotoCodes = [] } = service
  const objection = objectionToService(service, goods, travel)
  const isPhoto = kind === 'pic_type'
  const isOpened = ways.length === 0
  return {
    field: kind,
    [kind]: type,
    title,
    price_jp: priceFor(service, item),
    icon: iconOf(icon),
    can_select: !objection,
    error_tips: objection,
    pic_count: photos,
    unboxing_tip: isPhoto ? (isOpened ? '拆开内包装' : '不拆内包装') : '',
    short_tip: isPhoto ? about : '',
    content: [...(isPhoto ? [] : [{ title: about }]), ...details.map(([name, text]) => ({ title: name, desc: text }))],
    attach_service: ways.map((way) => ({ [kind]: way.type, desc: way.how, tips: way.tips })),
    default_attach_type: ways[0]?.type,
    give_service_list: freePhotoCodes,
    action: kind === 'insurance_type' ? `vo://mall/card?page_id=service&target_card_id=${encodeURIComponent('保险')}` : '',
  }
}

const noServiceRecord = (field: ServiceKind, title: string): JsonOf<ServiceItem> => ({ field, title, icon: '', can_select: true })

const groups: Record<ServiceKind, { title: string; none: string; icon: string; description?: string }> = {
  insurance_type: { title: '稳途护PLUS升级服务', none: '不需要保障', icon: '1f6e1' },
  packaging_type: { title: '保留原箱，外部加固服务', none: '普通包装', icon: '1f4e6' },
  authenticate_type: {
    title: '安心鉴定',
    none: '不需要鉴定',
    icon: '1f4dc',
    description: '商品入库后送往鉴定机构，结果上传到订单详情。',
  },
  pic_type: { title: '商品入库检查', none: '不需要检查', icon: '1f50d' },
}

const noService = { field: 'no_service', title: '不需要服务', icon: '' }

function groupRecord(field: ServiceKind, context: ServiceContext): JsonOf<ServiceGroup> {
  const { title, none, icon, description } = groups[field]
  const services = servicesOfKind(field).map((service) => itemRecord(service, context))
  return { field, title, description, icon: iconOf(icon), service_list: [...services, noServiceRecord(field, none)] }
}

function askedOf(
  goods: Goods,
  { apply_bundle, order_goods_id }: Fields<'apply_bundle' | 'order_goods_id'>,
  visitor?: Shopper,
): ServiceContext {
  const bought = visitor && order_goods_id ? ordersOf(visitor).findItemOrRefuse(order_goods_id) : undefined
  if (bought) return { goods, travel: serviceConditions(bought), item: bought.item }
  return { goods, travel: { isLarge: visitor && isLargeFor(visitor, goods), isShared: isYes(apply_bundle) } }
}

export const services: Endpoints = {
  '/ValueAddService/getConfigV1': (
    { pid, ...fields }: FieldsOf<typeof valueAddServiceGetConfigV1>,
    { visitor },
  ): ResponseOf<typeof valueAddServiceGetConfigV1> => {
    const goods = goodsOrRefuse(pid)
    const context = askedOf(goods, fields, visitor)
    if (visitor) offeredServices(visitor).add(goods.pid)
    const isOffered = (kind: ServiceKind) => kind !== 'pic_type' && (kind !== 'authenticate_type' || canBeAuthenticated(goods))
    const photos = servicesOfKind('pic_type').map((service) => itemRecord(service, context))
    const recommended = (field: ServiceKind, code: number) => {
      const service = servicesOfKind(field).find(({ type }) => type === code)
      return service && itemRecord(service, context)
    }
    return {
      service_list: [noService, ...serviceKinds.filter(isOffered).map((kind) => groupRecord(kind, context))],
      pic_service_info: {
        field: 'pic_type',
        title: groups.pic_type.title,
        service_list: [...photos, noServiceRecord('pic_type', groups.pic_type.none)],
      },
      is_new_user: !visitor || !hasPaid(visitor),
      // Without a selection, the app would tick the first recommended service, which costs something.
      default_selected_service: { default_selected_service: [{ field: noService.field, service_type: 0 }] },
      recommend_service: {
        recommend_service: [
          { ...recommended('pic_type', photoCodes.opened) },
          { ...recommended('insurance_type', insuranceCodes.good), ...groupRecord('insurance_type', context) },
          { ...recommended('packaging_type', packagingCodes.stronger), ...groupRecord('packaging_type', context) },
          { ...noService, can_select: true, short_tip: '商品入库后不做检查，直接等待您申请发货。' },
        ],
      },
      not_selected_tips: '服务在商品入库后进行，随订单一起付款。',
      authenticate_confirm: {
        need_authenticate_confirm: goods.price >= 50_000 && canBeAuthenticated(goods),
        authenticate_confirm_tips: '该商品价格较高，建议选择<b>安心鉴定</b>。确定不需要吗？',
      },
      exchange_rate: String(exchangeRate),
    }
  },
}
