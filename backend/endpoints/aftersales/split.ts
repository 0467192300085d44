import * as api from '../../../src/api/aftersales/split.ts'
import { jsonToInt, jsonToString, listOf, oneOf, record } from '../../../src/api/client/read.ts'
import { noSuchOrder } from '../../../src/api/orders/operations.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { sum } from '../../catalogue/lists.ts'
import { exchangeRate, toYuan } from '../../catalogue/prices/money.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, type Order, type OrderItem } from '../../people/orders/order.ts'
import { numberOfPart } from '../../people/orders/together/joining.ts'
import { type Package, price, type SplitPlan, splitPlanOf } from '../../people/orders/warehouse/splitPlan.ts'
import { findSplittableOrRefuse } from '../../people/orders/warehouse/splits.ts'

const lineRecord = (item: OrderItem): JsonOf<api.SplitGoodsLine> => ({
  order_goods_id: item.id,
  pimgs: item.goods.pictures,
  pname: item.goods.nameZh,
  tags_v2: tagsOf(item.goods),
  site_id: item.goods.siteId,
  price_jp: item.price,
  total_count: countOf(item),
})

function packageRecord(
  { id, pieces, cut, isRest }: Package,
  index: number,
  plan: SplitPlan,
  order: Order,
): JsonOf<api.SplitPackage> {
  const [{ item } = {}] = pieces
  const worth = item && (cut?.price ?? plan.worthOf(item).left)
  return {
    package_id: id,
    package_kind: cut ? api.packageKinds.part : isRest ? api.packageKinds.rest : api.packageKinds.pieces,
    title: `包裹${index + 1}`,
    site_id: item?.goods.siteId,
    ...(cut
      ? { mark_images: cut.images.length ? cut.images : item?.goods.pictures.slice(0, 1), package_desc: cut.text }
      : {
          goods: pieces.map((some) => ({ ...lineRecord(some.item), count: some.count, ...(isRest && { price_jp: worth }) })),
        }),
    ...(item &&
      (cut || isRest) && {
        from_order_goods_id: item.id,
        goods_amount_jp: worth,
        need_refiling: true,
      }),
    sub_order_sn: plan.isPaid ? numberOfPart(order, index) : '',
  }
}

const feeNotice = `每个拆出的订单收取<b>${price.usual}日元</b>，从单件商品中拆出的收取<b>${price.cut}日元</b>。没有绑定的商品会留在一个订单里，也计入数量。`
const evenNotice =
  '仓库将按商品数量尽量平均分配到各个包裹，无法指定每个包裹内的商品。<br>如需指定，请在增值服务中选择<b>拆单发货</b>。'

function detailOf(order: Order): ResponseOf<typeof api.splitGetDetail> {
  const plan = splitPlanOf(order)
  const { remaining, packages, outcome, yen, isEven } = plan
  return {
    remaining_goods: remaining.map(
      ({ item, count }): JsonOf<api.SplitGoodsLine> => ({ ...lineRecord(item), remaining_count: count }),
    ),
    bound_packages: packages.map((one, index) => packageRecord(one, index, plan, order)),
    summary: { remaining_total: sum(remaining.map(({ count }) => count)), package_count: packages.length },
    fee_preview: {
      package_count: outcome.length,
      fee_jp: yen,
      fee_rmb: toYuan(yen).toFixed(2),
      exchange_rate: String(exchangeRate),
    },
    split_type: isEven ? api.splitTypes.even : api.splitTypes.own,
    notice_rich: evenNotice,
    fee_notice_rich: feeNotice,
    eligibility: { average_fee_per_package_jp: price.usual },
  }
}

const chosenLines = listOf(record({ order_goods_id: jsonToString, count: jsonToInt }))

const itemOrRefuse = ({ items }: Order, id?: string) => items.find((one) => one.id === id) ?? refuse(noSuchOrder, '订单不存在')

function save(order: Order, fields: FieldsOf<typeof api.splitSavePackage>, { market }: ApiRequest) {
  const plan = splitPlanOf(order)
  if (fields.average_count !== undefined) return plan.splitEvenly(jsonToInt(fields.average_count))
  if (oneOf(api.packageKinds)(fields.package_kind) !== api.packageKinds.part) {
    const counts = new Map(chosenLines(parseList(fields.goods)).map(({ order_goods_id, count }) => [order_goods_id, count]))
    return plan.bind([...counts].map(([id, count]) => ({ item: itemOrRefuse(order, id), count })))
  }
  const text = fields.package_desc?.trim()
  if (!text) throw new Refusal(1, '请填写拆分包裹的整体内容描述')
  const images = parseList(fields.mark_images)
    .map((key) => `/${key}`)
    .filter((url) => market.uploads.has(url))
  plan.cut(itemOrRefuse(order, fields.from_order_goods_id), { price: jsonToInt(fields.goods_amount_jp), text, images })
}

export const split: Endpoints = {
  '/Split/detail': ({ order_sn }: FieldsOf<typeof api.splitGetDetail>, { user }) => {
    const orders = ordersOf(user)
    const order = orders.findVisibleOrRefuse(order_sn)
    return detailOf(splitPlanOf(order).isPaid ? order : findSplittableOrRefuse(orders, order_sn))
  },
  '/Split/savePackage': (fields: FieldsOf<typeof api.splitSavePackage>, call) => {
    const order = findSplittableOrRefuse(ordersOf(call.user), fields.order_sn)
    save(order, fields, call)
    return detailOf(order)
  },
  '/Split/removePackage': ({ order_sn, package_id }: FieldsOf<typeof api.splitRemovePackage>, { user }) => {
    const order = findSplittableOrRefuse(ordersOf(user), order_sn)
    splitPlanOf(order).remove(package_id)
    return detailOf(order)
  },
  '/Split/clearPackages': ({ order_sn }: FieldsOf<typeof api.splitClearPackages>, { user }) =>
    splitPlanOf(findSplittableOrRefuse(ordersOf(user), order_sn)).clear(),
  '/Split/singleSplitDetail': (
    { order_sn, order_goods_id }: FieldsOf<typeof api.splitSingleSplitDetail>,
    { user },
  ): ResponseOf<typeof api.splitSingleSplitDetail> => {
    const order = findSplittableOrRefuse(ordersOf(user), order_sn)
    const item = itemOrRefuse(order, order_goods_id)
    const { whole, taken, left } = splitPlanOf(order).worthOf(item)
    return {
      pimgs: item.goods.pictures,
      site_id: item.goods.siteId,
      original_total_jp: whole,
      split_amount_jp: taken,
      allocatable_jp: left,
      notice_rich: '请在图片上<b>圈出要拆入新包裹的部分</b>，未标记的部分保留在原商品中。拆出的包裹需要重新备案。',
    }
  },
}
