import { jsonToString, listOf, record } from '../../../src/api/client/read.ts'
import { type FilingStatus, filingStatus } from '../../../src/api/shipping/codes.ts'
import type * as api from '../../../src/api/shipping/filing.ts'
import type { Duty } from '../../catalogue/freight/lines.ts'
import { type DutyShare, dutyShares, taxCategoryOf, taxNumberOf } from '../../catalogue/freight/tax.ts'
import { tagTexts } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, type ResponseOf } from '../../endpoint.ts'
import { fileGoods, filingsOf, lowestStatus, portsOf, portsRefusing } from '../../people/orders/customs/filing.ts'
import { declaredGoods } from '../../people/orders/customs/tax.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, type OrderItem } from '../../people/orders/order.ts'
import { declaredRoute, freightBy } from './helpers/duties.ts'

function goodsRecord(
  item: OrderItem,
  { worth, rate, fullDuty }: DutyShare,
  duty: Duty,
  state: FilingStatus,
): JsonOf<api.FiledGoods> {
  const { goods, price } = item
  const count = countOf(item)
  return {
    pid: goods.pid,
    site_id: goods.siteId,
    pname: goods.nameZh,
    pimg: goods.pictures[0],
    tags: tagTexts(goods),
    price_jp: price,
    buy_count: count,
    filing_status: state,
    filing_info: {
      price_jp: String(worth),
      buy_count: String(count),
      parcel_tax: taxNumberOf(goods, price, duty),
      parcel_tax_rate: rate / 100,
      parcel_tax_fee_jp: String(fullDuty),
      category: taxCategoryOf(goods, price).name,
      ...(state === filingStatus.passed ? { pname: goods.kind.nameZh } : { estimate: 1 }),
    },
  }
}

const filedIn = listOf(record({ pid: jsonToString, advice_name: jsonToString }))

export const filings: Endpoints = {
  '/Express/getUserApplyFilingDetail': (
    { order_sn, express_type }: FieldsOf<typeof api.expressGetUserApplyFilingDetail>,
    { user },
  ): ResponseOf<typeof api.expressGetUserApplyFilingDetail> => {
    const order = ordersOf(user).findVisibleOrRefuse(order_sn)
    const route = declaredRoute(express_type)
    const shares = route && dutyShares(declaredGoods(order), route.line.duty, freightBy(route, [order], user))
    const [passed, waiting] = [true, false].map((isPassed) =>
      order.items.filter(countOf).flatMap((item, index) => {
        const share = shares?.[index]
        const state = lowestStatus(portsOf(express_type), filingsOf(item, order))
        return route && share && (state === filingStatus.passed) === isPassed
          ? goodsRecord(item, share, route.line.duty, state)
          : []
      }),
    )
    return { passed_goods_list: passed, wait_goods_list: waiting }
  },
  '/Express/userApplyFilingInfo': ({ express_type, filing_list }: FieldsOf<typeof api.expressUserApplyFilingInfo>, { user }) => {
    fileGoods(
      ordersOf(user),
      portsOf(express_type),
      filedIn(parseList(filing_list)).map(({ pid, advice_name }) => ({ pid, name: advice_name.trim() })),
    )
    return true
  },
  '/Express/userEditFilingInfo': ({ order_goods_id, brand }: FieldsOf<typeof api.expressUserEditFilingInfo>, { user }) => {
    const orders = ordersOf(user)
    const { item, order } = orders.findItemOrRefuse(order_goods_id)
    fileGoods(orders, portsRefusing(item, order), [{ pid: item.goods.pid, name: brand?.trim() }])
    return true
  },
}
