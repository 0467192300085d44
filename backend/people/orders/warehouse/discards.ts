import { discardPhotoPrice } from '../../../../src/api/aftersales/discard.ts'
import {
  jsonToBool,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  oneOf,
  type RecordOf,
  record,
} from '../../../../src/api/client/read.ts'
import {
  type Discard as DiscardRecord,
  discardTypes,
  type OrderGoods,
  serviceTypes,
} from '../../../../src/api/orders/orderGoods.ts'
import { sum } from '../../../catalogue/lists.ts'
import { confirmationNeeded, type JsonOf, parseList, Refusal } from '../../../endpoint.ts'
import { fileAgain } from '../customs/filing.ts'
import { refundPayment, refundText } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { countOf, type Order, type OrderItem, randomFor, setStage } from '../order.ts'
import { endComplaint } from './complaints.ts'
import { canPayOut } from './cover.ts'
import { cancelServices, type Fee, type PaidService, paidServicesOf, type ServiceFields } from './services.ts'
import { warehousePhotoUrl } from './warehousePhotoUrl.ts'

export interface Discard {
  /** True for whole pieces of the item, false for parts such as a box. */
  isWhole: boolean
  things: { desc: string; count: number; images: string[] }[]
  state: 'waiting' | 'done' | 'returned'
  photo?: string
}

interface Application {
  item: OrderItem
  /** The order with which the item was bought. It may have been merged. */
  order: Order
  discard: Discard
  /** Whether customs review the rest of the item at once. */
  isFiledAgain: boolean
}

const discardRequest = record({
  type: oneOf(discardTypes),
  order_goods_id: jsonToString,
  need_filing: jsonToBool,
  description_list: listOf(record({ desc: jsonToString, count: jsonToInt, mark_images: jsonToStringList })),
})

const isPicture = (key: string) => /^(upload|picture)\/[\w-]+\.\w+$/.test(key)

export const ordersIn = (order: Order) => (order.children.length ? order.children : [order])

function parseDiscard({ type, description_list }: RecordOf<typeof discardRequest>): Discard {
  const things = description_list.map(({ desc, count, mark_images }) => ({
    desc: desc.trim(),
    count,
    images: mark_images.filter(isPicture).map((key) => `/${key}`),
  }))
  return { isWhole: type === discardTypes.whole, things, state: 'waiting' }
}

function assertCanDiscard({ isWhole, things }: Discard, item: OrderItem) {
  if (!things.length || things.some(({ desc, count }) => count < 1 || !(isWhole || desc))) throw new Refusal(4511, nothingChosen)
  if (things.some(({ count }) => count > maxOfOne)) throw new Refusal(4512, `每种物品最多丢弃${maxOfOne}件`)
  if (isWhole && piecesOf({ things }) > countOf(item)) throw new Refusal(4512, '丢弃件数超过购买件数')
  if (isWhole && canPayOut(item)) throw new Refusal(4513, paidFirst)
}

function applicationsFor(order: Order, data: unknown): Application[] {
  const requests = listOf(discardRequest)(typeof data === 'string' ? parseList(data) : data)
  const applications: Application[] = []
  for (const itemOrder of ordersIn(order))
    for (const item of itemOrder.items) {
      const request = requests.findLast(({ order_goods_id }) => order_goods_id === item.id)
      if (!request || !countOf(item)) continue
      const discard = parseDiscard(request)
      assertCanDiscard(discard, item)
      applications.push({ item, order: itemOrder, discard, isFiledAgain: request.need_filing })
    }
  return applications
}

const maxOfOne = 99
const nothingChosen = '请选择需要丢弃的商品'
const paidFirst = '卖家寄错了这件商品，可以获得赔付。请先在“开箱照片”里反馈，赔付后再弃件'
const piecesOf = ({ things }: Pick<Discard, 'things'>) => sum(things.map(({ count }) => count))

/**
 * In yen. Each order costs `usual`, or `large` with large goods, for up to ten pieces, and `more` for each further ten that are
 * begun.
 */
const price = { usual: 500, large: 2000, more: 300 }

function priceOf(applications: Application[]) {
  const orders = [...new Set(applications.map(({ order }) => order))]
  return sum(
    orders.map((order) => {
      const pieces = sum(applications.filter((one) => one.order === order).map(({ discard }) => piecesOf(discard)))
      const first = order.items.some(({ isLarge }) => isLarge) ? price.large : price.usual
      return first + Math.max(0, Math.ceil(pieces / 10) - 1) * price.more
    }),
  )
}

export function discardOffer(orders: Orders, { order_sn, discard_data }: ServiceFields) {
  const applications = applicationsFor(orders.findUnpackedOrRefuse(String(order_sn)), discard_data)
  const names = applications.flatMap(({ item, discard }) => namesIn(discard, item))
  return { yen: priceOf(applications), description: names.join('；') }
}

export function discardFee(orders: Orders, { order_sn, discard_data, need_photo }: ServiceFields): Fee {
  const order = orders.findUnpackedOrRefuse(String(order_sn))
  const applications = applicationsFor(order, discard_data)
  if (!applications.length) throw new Refusal(4511, nothingChosen)
  const wantsPhotos = jsonToBool(need_photo)
  const photoCount = wantsPhotos ? new Set(applications.map((one) => one.order)).size : 0
  return {
    order,
    title: '弃件服务费',
    type: serviceTypes.discarding,
    yen: priceOf(applications) + photoCount * discardPhotoPrice,
    begin(service) {
      for (const { item, discard } of applications) item.discards = [...(item.discards ?? []), discard]
      orders.hold(order, 'discard', undefined, () => {
        service.isDone = true
        if (isSentBack(applications)) return sendBack(orders, applications, service)
        return finishDiscards(orders, order, applications, wantsPhotos)
      })
    },
  }
}

/** Returns a message if the shopper gets money back for services that the items no longer need. */
function finishDiscards(orders: Orders, order: Order, applications: Application[], wantsPhotos: boolean) {
  for (const application of applications) throwAway(orders, application)
  if (wantsPhotos) photograph(applications)
  const goneItems = applications.map(({ item }) => item).filter((item) => !countOf(item))
  const refund = cancelServices(goneItems, 'discarded', order, orders)
  closeIfEmpty(order)
  return refund ? { title: '弃件完成', text: `未进行的增值服务已取消，${refund}。` } : undefined
}

/** The warehouse can't always identify a part, or separate it from the item. */
const isSentBack = (applications: Application[]) =>
  applications.some(
    ({ item, discard }) =>
      !discard.isWhole && randomFor({ items: [item] }, `thrown away ${item.discards?.length}`).integer(1, 8) === 1,
  )

function sendBack({ shopper }: Orders, applications: Application[], service: PaidService) {
  for (const { discard } of applications) discard.state = 'returned'
  const back = refundText(refundPayment(service, shopper, (service.due.paid + service.due.balance) / 2))
  return { title: '弃件任务已退回', text: `实物与描述不符或无法分离，没有丢弃任何物品，费用的一半${back}。` }
}

/** Only offers to stop them until the shopper has `agreed`. */
export function cancelDiscards(orders: Orders, agreed?: string) {
  const waiting = orders.all.filter(({ hold }) => hold?.kind === 'discard')
  if (!waiting.length) return undefined
  const things = waiting.flatMap(({ items }) =>
    items.flatMap((item) => (item.discards ?? []).filter(isWaiting).flatMap((one) => namesIn(one, item))),
  )
  const offer = `仓库还没有扔掉：${things.join('；')}。要全部留下吗？弃件费用会全额退回。`
  if (agreed !== offer) throw confirmationNeeded(offer, { agreed: offer }, '停止弃件')
  for (const order of waiting) {
    const service = paidServicesOf(order).findLast(({ type }) => type === serviceTypes.discarding)
    for (const item of order.items) item.discards = item.discards?.filter((one) => !isWaiting(one))
    const back = service ? refundText(refundPayment(service, orders.shopper)) : ''
    if (order.hold) order.hold.onEnd = () => ({ title: '弃件已取消', text: `没有丢弃任何物品，${back}。` })
    orders.release(order)
  }
  return '已通知仓库停止弃件，没有丢弃任何物品，服务费已全额退回。'
}

const isWaiting = ({ state }: Discard) => state === 'waiting'
const namesIn = ({ isWhole, things }: Discard, { goods }: OrderItem) =>
  things.map(({ desc, count }) => `${isWhole ? goods.nameZh : desc} x${count}`)

/**
 * The weight of the next parts removed from an item: a tenth of it, then a tenth of that, so that a heavy item never becomes
 * light.
 */
export function gramsOfParts({ grams, goods }: OrderItem, parts: number) {
  const canBeTaken = Math.max(0, grams - (goods.product.grams * 8) / 9)
  return canBeTaken * (1 - 0.1 ** parts)
}

function throwAway(orders: Orders, { item, order, discard, isFiledAgain }: Application) {
  const pieces = piecesOf(discard)
  const lost = Math.round(discard.isWhole ? pieces * item.grams : gramsOfParts(item, 1))
  if (discard.isWhole) item.discarded = (item.discarded ?? 0) + pieces
  else {
    item.grams -= lost
    fileAgain(item, orders, isFiledAgain)
  }
  const grams = discard.isWhole ? lost : lost * countOf(item)
  if (!countOf(item)) endComplaint(item, '商品已弃件，反馈已关闭')
  for (let around: Order | undefined = order; around; around = around.mergedInto) around.grams = Math.max(0, around.grams - grams)
  discard.state = 'done'
}

function photograph(applications: Application[]) {
  for (const { discard, order } of applications)
    discard.photo = warehousePhotoUrl(applications.find((one) => one.order === order)?.item.goods)
}

export function closeIfEmpty(order: Order) {
  if (order.items.some(countOf)) return
  order.closeReason = '已弃件'
  setStage(order, 'closed')
}

const states = { waiting: '待处理', done: '已弃件', returned: '已退回' }

function stateOf({ isWhole, things, state }: Discard, { count }: OrderItem) {
  if (!isWhole) return `配件${states[state]}`
  return count > 1 ? `${states[state]} ${piecesOf({ things })}/${count}件` : states[state]
}

export function discardsOf(item: OrderItem): JsonOf<Pick<OrderGoods, 'discard_history' | 'result_photos_per_order'>> {
  const { discards = [] } = item
  return {
    discard_history: discards.map(
      (discard, index): JsonOf<DiscardRecord> => ({
        id: index + 1,
        type: discard.isWhole ? discardTypes.whole : discardTypes.parts,
        status_desc: stateOf(discard, item),
        discard_count: piecesOf(discard),
        description_list: discard.things.map(({ desc, count, images }) => ({ desc, count, mark_images: images })),
      }),
    ),
    result_photos_per_order: discards.flatMap(({ photo }) => photo ?? []),
  }
}
