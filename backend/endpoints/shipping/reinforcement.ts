import type { BufferMaterial } from '../../../src/api/orders/parcel.ts'
import type { AttachedService, ShippingService } from '../../../src/api/shipping/line.ts'
import type * as api from '../../../src/api/shipping/reinforcement.ts'
import { type Cargo, weightOfCargo } from '../../catalogue/freight/cargo.ts'
import { tooHeavyFor } from '../../catalogue/freight/objections.ts'
import { type Material, materials, objectionToPacking, packings, reinforcements } from '../../catalogue/freight/packing.ts'
import { sum } from '../../catalogue/lists.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { isMerged, type Order } from '../../people/orders/order.ts'
import { cargoOfOrders } from '../../people/orders/shipping/cargo.ts'
import {
  type FreightTerms,
  findRoute,
  quoteFreight,
  reinforcementPrice,
  type ShippingOptions,
} from '../../people/orders/shipping/freight.ts'
import { shippingChoicesOf } from '../../people/orders/shipping/shippingChoices.ts'
import { keepsBox } from '../../people/orders/warehouse/services.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'
import { freightTermsOf } from './helpers/pricing.ts'

const packedText = '包裹已打包，不能再办理'
const priceText = (yen: number) => (yen ? inYen(yen) : '免费')

function packingRecords(cargo: Cargo, terms: FreightTerms): JsonOf<ShippingService>[] {
  const { onScale } = weightOfCargo(cargo)
  const costs = (each: (typeof reinforcements)[number]) => reinforcementPrice(each, cargo, terms)
  const recordOf = (each: (typeof reinforcements)[number], objection: string): JsonOf<AttachedService> => ({
    type: String(each.type),
    title: each.name,
    content: each.about[0],
    desc: each.about[1],
    icon: photoUrl(`icon-${each.icon}`),
    price_text: priceText(costs(each)),
    readonly: Boolean(objection),
    tips_error: objection,
  })
  return reinforcements
    .filter(({ goesWith }) => !goesWith)
    .map((each): JsonOf<ShippingService> => {
      const objection = cargo.packed ? packedText : objectionToPacking(each, onScale)
      return {
        ...recordOf(each, objection),
        item_type: 'reinforce',
        price_jp: costs(each),
        origin_price_text: costs(each) < each.price ? priceText(each.price) : undefined,
        attach_service: reinforcements.flatMap((added) => (added.goesWith === each.type ? recordOf(added, objection) : [])),
      }
    })
}

const materialRecord = ({ code, name, about, price }: Material, count = 0): JsonOf<BufferMaterial> => ({
  code,
  name,
  icon: drawingUrl(`material-${code}`),
  desc: about[0],
  desc_gray: about[1],
  pricing: 'qty',
  price_text: priceText(price),
  unit_price_jp: price,
  min_qty: 1,
  qty: count,
})

const parseTypes = (text = '') => text.split(',').map(Number)

const chosenFor = (order: Order, { express_type = '', reinforce_type }: FieldsOf<typeof api.expressGetBufferMaterialList>) =>
  shippingChoicesOf(order).materialsFor(express_type, parseTypes(reinforce_type))

const refuseMaterial = () => refuse(4305, '该材料不能选择')

const maxCount = 99

function parseMaterials(json?: string) {
  const named = parseList(json).map((each) => {
    const { code, qty } = Object(each) as { code?: unknown; qty?: unknown }
    const count = Number(qty)
    if (!materials.some((material) => material.code === code) || !(count >= 1 && count <= maxCount)) refuseMaterial()
    return [String(code), Math.floor(count)] as const
  })
  return Object.fromEntries(named)
}

function refusalOf(order: Order, code: string, packed: ShippingOptions, terms: FreightTerms) {
  const route = findRoute(code)
  return route && tooHeavyFor(route.line, quoteFreight(cargoOfOrders([order]), route, packed, terms).weight)
}

export const reinforcement: Endpoints = {
  '/Express/getReinforceListV1': (
    { order_sn }: FieldsOf<typeof api.expressGetReinforceListV1>,
    { user },
  ): ResponseOf<typeof api.expressGetReinforceListV1> => {
    const order = ordersOf(user).findVisibleOrRefuse(order_sn)
    const terms = freightTermsOf(user)
    const losesBox = isMerged(order) && order.items.some(keepsBox)
    return {
      must_change_carton: losesBox ? 'child_has_origin_box' : undefined,
      disabled_text: losesBox ? '合单后将更换外箱，子订单的原箱不再保留' : undefined,
      tips_text: '加固后包裹重量会增加，国际运费按所选方案的预估重量计算',
      reinforce_list: [
        {
          title: '打包方式',
          promotion_tag: terms.isReinforcedFree ? '会员免费加固' : undefined,
          show_buffer_material: isMerged(order),
          reinforce_info: packingRecords(cargoOfOrders([order]), terms),
        },
      ],
    }
  },

  '/Express/getBufferMaterialList': (
    fields: FieldsOf<typeof api.expressGetBufferMaterialList>,
    { user },
  ): ResponseOf<typeof api.expressGetBufferMaterialList> => {
    const order = ordersOf(user).findVisibleOrRefuse(fields.order_sn)
    const chosen = chosenFor(order, fields)
    const selected = materials.filter(({ code }) => chosen[code])
    return {
      can_select: !order.packed && !parseTypes(fields.reinforce_type).includes(packings.plain),
      materials: materials.map((material) => materialRecord(material)),
      selected: selected.map((material) => materialRecord(material, chosen[material.code])),
      tip_text: '材料会增加包裹重量，费用随国际运费一起支付',
      total_fee_jp: sum(selected.map(({ code, price }) => price * (chosen[code] ?? 0))),
    }
  },

  '/Express/saveBufferMaterialSelection': (
    { order_sn, express_type = '', reinforce_type, materials: named }: FieldsOf<typeof api.expressSaveBufferMaterialSelection>,
    { user },
  ) => {
    const order = ordersOf(user).findUnpackedOrRefuse(order_sn)
    const types = parseTypes(reinforce_type)
    const chosen = parseMaterials(named)
    if (Object.keys(chosen).length) {
      if (types.includes(packings.plain)) refuseMaterial()
      const refusal = refusalOf(order, express_type, { reinforcement: types, materials: chosen }, freightTermsOf(user))
      if (refusal) throw new Refusal(4302, refusal)
    }
    shippingChoicesOf(order).fill(express_type, types, chosen)
  },
}
