import { oneOf } from '../../../src/api/client/read.ts'
import { filingModes } from '../../../src/api/shipping/codes.ts'
import type * as api from '../../../src/api/shipping/tariffs.ts'
import { cargoOf, pieceOf } from '../../catalogue/freight/cargo.ts'
import { isDeclared, type Line } from '../../catalogue/freight/lines.ts'
import { type DeclaredItem, type DutyShare, dutyShares, smallestDeclaration, taxNumberOf } from '../../catalogue/freight/tax.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { tagTexts } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, type ResponseOf } from '../../endpoint.ts'
import { clearedParcel, declaredGoods, freightPaid } from '../../people/orders/customs/tax.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { rootOrder } from '../../people/orders/order.ts'
import { chargeYen, quoteFreight } from '../../people/orders/shipping/freight.ts'
import { goodsOrRefuse } from '../goods/goods.ts'
import { declaredRoute, freightBy } from './helpers/duties.ts'
import { freightTermsOf } from './helpers/pricing.ts'

function tariffRecord(
  { goods, price, count }: DeclaredItem,
  share: DutyShare,
  line: Line,
  isSettled: boolean,
): JsonOf<api.TariffGoods> {
  const { worth, rate, yen: duty, fullDuty } = share
  const filing_info: JsonOf<api.TariffGoods['filing_info']> = {
    parcel_tax: taxNumberOf(goods, price, line.duty),
    filing_mode: line.duty === 'trade' ? filingModes.trade : filingModes.post,
    estimate: !isSettled,
    estimate_tips_rich: isSettled ? undefined : '该税率根据<b>多数同类商品</b>预测，实际以海关审核结果为准。',
  }
  const isSaved = duty < fullDuty
  return {
    pname: goods.nameZh,
    pimg: goods.pictures[0],
    tags: tagTexts(goods),
    price_jp: String(price),
    buy_count: count,
    has_child_goods: false,
    filing_info,
    child_goods_list: [
      {
        filing_info,
        charge_details: [
          { title: '申报价格', text: { value: inYen(worth) } },
          { title: '税率', text: { value: `${rate}%` } },
          {
            title: '关税',
            text: { value: inYen(duty), style: isSaved ? { color: '#137C4A' } : undefined },
            origin_text: isSaved ? { value: inYen(fullDuty), style: { is_del: true } } : undefined,
          },
        ],
      },
    ],
  }
}

interface Shipment {
  items: DeclaredItem[]
  line: Line
  freight: number
  isSettled?: boolean
}

const tariffsOf = ({ items, line, freight, isSettled = false }: Shipment) => {
  const shares = dutyShares(items, line.duty, freight)
  return items.map((each, index) => tariffRecord(each, shares[index] as DutyShare, line, isSettled))
}

export const tariffs: Endpoints = {
  '/Express/getParcelTaxFeeJp': (
    { order_sns, express_type }: FieldsOf<typeof api.expressGetParcelTaxFeeJp>,
    { user },
  ): ResponseOf<typeof api.expressGetParcelTaxFeeJp> => {
    const orders = ordersOf(user)
    const requestedOrders = [...new Set(parseList(order_sns).map((sn) => rootOrder(orders.findVisibleOrRefuse(String(sn)))))]
    const [first] = requestedOrders
    if (!first) return []
    const items = requestedOrders.flatMap(declaredGoods)
    const { parcel } = first
    // Once the shopper has paid for a parcel, its duty no longer changes.
    if (parcel && isDeclared(parcel.quote.route.line))
      return tariffsOf({
        items,
        line: parcel.quote.route.line,
        freight: freightPaid(parcel),
        isSettled: Boolean(clearedParcel(first)),
      })
    const route = declaredRoute(express_type)
    if (!route) return []
    return tariffsOf({ items, line: route.line, freight: freightBy(route, requestedOrders, user) })
  },

  '/Goods/getGoodsParcelTax': (
    { pid, filing_mode }: FieldsOf<typeof api.goodsGetGoodsParcelTax>,
    { visitor },
  ): ResponseOf<typeof api.goodsGetGoodsParcelTax> => {
    const goods = goodsOrRefuse(pid)
    const route = declaredRoute(oneOf(filingModes)(filing_mode) === filingModes.trade ? 'NBHTT_BC' : '')
    if (!route) return {}
    const declared = smallestDeclaration(goods)
    const terms = visitor ? freightTermsOf(visitor) : { percent: 100 }
    const quote = quoteFreight(cargoOf([pieceOf(declared)]), route, {}, terms)
    const freight = chargeYen(quote, 'line')
    return tariffsOf({ items: [declared], line: route.line, freight })[0] ?? {}
  },
}
