import type * as api from '../../../src/api/shipping/tax.ts'
import { courierOf } from '../../catalogue/freight/lines.ts'
import { sum } from '../../catalogue/lists.ts'
import { inYen, toYuan } from '../../catalogue/prices/money.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { dateText, now, timeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import {
  askForCertificate,
  clearedParcelOrRefuse,
  declaredWorth,
  dutyPaid,
  flightOrVoyage,
  portOf,
} from '../../people/orders/customs/tax.ts'
import { filedGoodsIn, sumOfTaxes, type TaxedParcel, type TaxSum, taxedParcels } from '../../people/orders/customs/taxYears.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf } from '../../people/orders/order.ts'
import { orderGoodsRecord } from '../orders/records/goods.ts'
import { trackingNumber } from '../orders/records/parcel.ts'

const rate = (part: number, whole: number) => `${whole ? ((part / whole) * 100).toFixed(1) : '0.0'}%`

const lineRecord = ({ worth, due, paid }: TaxSum): JsonOf<api.TaxLine> => ({
  total_declare_price_jp: inYen(worth),
  total_declare_tax_jp: inYen(due),
  total_pay_tax_jp: inYen(paid),
  decr_parcel_tax_fee_jp: inYen(due - paid),
  origin_tax_rate: rate(due, worth),
  actual_tax_rate: rate(paid, worth),
})

function recordsOf(parcels: TaxedParcel[]): JsonOf<api.TaxRecords> {
  const first = parcels.find(({ isBooks }) => !isBooks)
  return {
    first_xlq_time: first?.parcel.paidAt ? dateText(first.parcel.paidAt) : '—',
    max_parcel_tax_fee: inYen(Math.max(...parcels.map(({ paid }) => paid))),
    min_usage_days: `${Math.min(...parcels.map(({ days }) => days))}天`,
    filing_passed_cnt: sum(parcels.map((parcel) => filedGoodsIn(parcel))),
  }
}

function portRecord(text: string, parcels: TaxedParcel[]): JsonOf<api.TaxPort> {
  const days = sum(parcels.map((parcel) => parcel.days))
  return {
    port_text: text,
    total_order_cnt: String(parcels.length),
    avg_usage_days: parcels.length ? `${(days / parcels.length).toFixed(1)}天` : '—',
  }
}

const members = 128_400

export const tax: Endpoints = {
  '/Express/applyTaxCertificate': ({ order_sn }: FieldsOf<typeof api.expressApplyTaxCertificate>, { user }) => {
    const orders = ordersOf(user)
    askForCertificate(orders, orders.findVisibleOrRefuse(order_sn))
  },

  '/Express/getCustomsReport': (
    { order_sn }: FieldsOf<typeof api.expressGetCustomsReport>,
    { user },
  ): ResponseOf<typeof api.expressGetCustomsReport> => {
    const { order, parcel } = clearedParcelOrRefuse(ordersOf(user).findVisibleOrRefuse(order_sn))
    const duty = dutyPaid(parcel)
    const items = order.items.filter(countOf)
    const [vessel = '', number = ''] = flightOrVoyage(parcel)
    const rows = [
      ['清关单号', `NB${parcel.sn.replace(/\D/g, '')}`],
      ['口岸', `${portOf(parcel)}口岸`],
      ['件数', `${sum(items.map(countOf))}件`],
      ['申报总价', inYen(declaredWorth(order))],
      ['代缴关税', inYen(duty)],
      ['', ''],
      ['物流公司', courierOf(parcel.quote.route.line) === '德邦' ? '德邦快递' : '顺丰速运'],
      ['单号', trackingNumber(order)],
      [vessel, number],
    ]
    return {
      list: rows.map(([title, value]) => ({ title, value })),
      parcel_tax_fee_jp: String(duty),
      order_goods_list: items.map((item) => orderGoodsRecord(item, order)),
    }
  },

  '/Express/getExpressStatInfo': (
    { date = 'all' }: FieldsOf<typeof api.expressGetExpressStatInfo>,
    { user },
  ): ResponseOf<typeof api.expressGetExpressStatInfo> => {
    const parcels = taxedParcels(ordersOf(user), date === 'all' ? undefined : Number(date))
    const { pieces, worth, due, paid } = sumOfTaxes(parcels)
    const received = parcels.filter(({ order }) => order.stage !== 'delivered')
    return {
      total_declare_count: pieces,
      total_declare_price_jp: worth,
      total_pay_tax_jp: paid,
      decr_parcel_tax_fee_jp: due - paid,
      decr_parcel_tax_fee_rmb: toYuan(due - paid).toFixed(2),
      user_rank: randomFrom(`taxes of ${user.phone} in ${date}`).integer(1, members / 2),
      total_user_cnt: members,
      xlq_stat_info: lineRecord(sumOfTaxes(parcels.filter(({ isBooks }) => !isBooks))),
      book_stat_info: lineRecord(sumOfTaxes(parcels.filter(({ isBooks }) => isBooks))),
      max_items: parcels.length ? recordsOf(parcels) : undefined,
      port_list: [
        portRecord('全部口岸', received),
        ...['天津', '宁波'].map((port) =>
          portRecord(
            `${port}口岸`,
            received.filter((parcel) => portOf(parcel.parcel) === port),
          ),
        ),
      ],
      computing_time: timeText(now()),
    }
  },
}
