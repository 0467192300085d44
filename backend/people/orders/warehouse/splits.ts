import { serviceTypes } from '../../../../src/api/orders/orderGoods.ts'
import { Refusal } from '../../../endpoint.ts'
import type { Orders } from '../Orders.ts'
import type { Order, OrderItem } from '../order.ts'
import { divideBill, type Part } from '../together/joining.ts'
import { isComplaintOpen } from './complaints.ts'
import { gramsOfParts } from './discards.ts'
import type { Fee, PaidService, ServiceFields } from './services.ts'
import { type Package, type SplitPlan, splitPlanOf } from './splitPlan.ts'

export function findSplittableOrRefuse(orders: Orders, sn?: string) {
  const order = orders.findUnpackedOrRefuse(sn)
  if (order.madeBy === 'merging') throw new Refusal(4506, '请先撤销合单，再申请拆单')
  if (order.madeBy === 'bundling') throw new Refusal(4506, '同捆订单不能拆单')
  return order
}

export function splitFee(orders: Orders, { order_sn }: ServiceFields): Fee {
  const order = findSplittableOrRefuse(orders, String(order_sn))
  const plan = splitPlanOf(order)
  if (plan.outcome.length < 2) throw new Refusal(4505, '至少拆成2个包裹')
  const isDivided = (item: OrderItem) => plan.outcome.filter(({ pieces }) => pieces.some((some) => some.item === item)).length > 1
  // The seller's answer and the money from the cover are for the whole item.
  if (order.items.some((item) => isComplaintOpen(item, order) && isDivided(item)))
    throw new Refusal(4506, '商品的异常反馈还在处理，处理完后才能分到几个包裹')
  const begin = (service: PaidService) => {
    plan.markPaid()
    orders.hold(order, 'split', undefined, () => {
      service.isDone = true
      orders.split(order, partsOf(order, plan))
    })
  }
  return { order, title: '拆单服务费', type: serviceTypes.splitting, yen: plan.yen, begin }
}

function partsOf({ bill }: Order, plan: SplitPlan): Part[] {
  const parts = plan.packages.map((one) => itemsIn(one, plan))
  const bills = divideBill(bill, parts)
  return parts.flatMap((items, index) => ({ items, bill: bills[index] ?? bill }))
}

/** Items with parts cut off need a new filing. A part's weight doesn't depend on its price. */
function itemsIn(box: Package, plan: SplitPlan): Part['items'] {
  const { pieces, cut, isRest } = box
  return pieces.map(({ item, count }) => {
    const kept = { ...item, count, discarded: undefined }
    if (!cut && !isRest) return kept
    const price = cut?.price ?? plan.worthOf(item).left
    const { goods } = item
    const cuts = plan.packages.filter((one) => one.cut && one.pieces[0]?.item === item)
    const taken = (parts: number) => gramsOfParts(item, parts)
    const index = cuts.indexOf(box)
    return {
      ...kept,
      price,
      grams: Math.round(cut ? taken(index + 1) - taken(index) : item.grams - taken(cuts.length)),
      filings: {},
      goods: cut ? { ...goods, nameZh: cut.text, pictures: [...cut.images, ...goods.pictures] } : goods,
    }
  })
}
