import { isDeepStrictEqual } from 'node:util'
import type { SenderType } from '../../../../src/api/aftersales/photos.ts'
import { photoCodes } from '../../../../src/api/checkout/serviceKinds.ts'
import { orderSteps } from '../../../../src/api/orders/status.ts'
import { day, now } from '../../../catalogue/time.ts'
import { Refusal, refuse } from '../../../endpoint.ts'
import type { Orders } from '../Orders.ts'
import { countOf, isAvailable, type Order, type OrderItem, reachedAt, rootOrder } from '../order.ts'
import { orderStepOf } from '../stages.ts'
import { coverForWrongItem, coverInTransit, payOutCover } from './cover.ts'

interface Word {
  from: SenderType
  text: string
  at: number
}

export interface Complaint {
  /** The id of the item. */
  id: string
  comment: string
  /** The keys of the shopper's pictures. */
  images: string[]
  /** The ids of the warehouse's photos that show the problem. */
  photoIds: number[]
  words: Word[]
  /** Whether the item was lost or damaged in transit, so that its cover pays, and not the seller. */
  isAboutWay?: boolean
  isClosed?: boolean
}

const hasArrived = ({ stage }: Order) => orderStepOf(stage) === orderSteps.home

export const daysToComplain = 30

const arrivedAt = (order: Order) => reachedAt(order, 'delivered') ?? reachedAt(order, 'received') ?? 0
const isLate = (order: Order) => hasArrived(order) && now() > arrivedAt(order) + daysToComplain * day

export const canComplain = (order: Order) => isAvailable(order) || (hasArrived(order) && !isLate(order))

/** After an item's arrival, an earlier complaint from the warehouse doesn't count any more. */
export const complaintAbout = ({ complaint }: OrderItem, order: Order) =>
  hasArrived(rootOrder(order)) && !complaint?.isAboutWay ? undefined : complaint

/** Complaints to the seller end when the goods leave the warehouse or are thrown away. */
export const isComplaintOpen = (item: OrderItem, order: Order) =>
  Boolean(item.complaint && !item.complaint.isClosed && countOf(item)) &&
  (item.complaint?.isAboutWay || rootOrder(order).stage === 'stored')

const replyCount = ({ words }: Complaint) => words.filter(({ from }) => from === 'admin').length

/** Whether the seller has given their last answer, so that the shopper can only close the complaint. */
export const canBeClosed = (item: OrderItem, order: Order) =>
  Boolean(item.complaint && replyCount(item.complaint) > 1) && isComplaintOpen(item, order)

const repliesTo = ({ photos }: OrderItem) => [
  '已收到您的反馈，我们已联系卖家核实，有结果会通知您。请问还有其他需要补充的情况吗？',
  photos?.wrongItem
    ? '卖家不接受补寄或退换，这件商品也没有购买稳途护PLUS，无法赔付。如果您可以接受，请确认异常关闭；仍有疑问可以继续询问。'
    : '卖家回复：商品寄出前已经检查，无法补寄或退换。如果您可以接受，请确认异常关闭；仍有疑问可以继续询问。',
  '已再次向卖家核实，结果没有变化，无法补寄或退换。请确认异常关闭，商品仍可以照常寄回国。',
]

export const photosLink = ({ id, photos }: OrderItem, { sn }: Order) =>
  `/unboxing_photos?order_sn=${sn}&order_goods_id=${id}${photos?.wrongItem ? `&service_type=${photoCodes.wrongGoods}` : ''}`

const noCoverText =
  '这件商品没有购买稳途护PLUS，包裹也没有保价，无法赔付。没有收到包裹的，请在“查看物流”里复制单号，联系派送的快递公司查找。'

/** Returns the final reply, or nothing if the complaint continues. */
function resolveComplaint(item: OrderItem, order: Order, orders: Orders, complaint: Complaint) {
  if (complaint.isAboutWay) {
    if (item.isPaidOut) return '这件商品已经赔付过，不能再次赔付。'
    const cover = coverInTransit(item, order)
    return cover ? payOutCover(item, order, cover, orders) : noCoverText
  }
  const cover = item.photos?.wrongItem && replyCount(complaint) && coverForWrongItem(item)
  return cover && `${payOutCover(item, order, cover, orders)}寄来的商品仍可以寄回国；不需要的话，不用操作。`
}

/** In days. */
const replyTime = 2

function scheduleReply(orders: Orders, complaint: Complaint) {
  orders.runAfterDays(replyTime, () => {
    // A split may have given the item another id meanwhile, so it is found by the words of the complaint.
    const { item, order } = findComplaintOrRefuse(orders, ({ words }) => words === complaint.words)
    const isAnswered = replyCount(complaint) > 1 && complaint.words.at(-1)?.from === 'admin'
    if (!isComplaintOpen(item, order) || isAnswered) return
    const lastWord = resolveComplaint(item, order, orders, complaint)
    const text = lastWord || (repliesTo(item)[Math.min(replyCount(complaint), 2)] ?? '')
    complaint.words.push({ from: 'admin', text, at: now() })
    if (lastWord) closeWithText(item, '反馈已处理')
    // The seller's answer comes without the shopper asking again.
    else if (replyCount(complaint) === 1) scheduleReply(orders, complaint)
    orders.sendMessage(rootOrder(order), { title: '异常反馈有新回复', text, link: photosLink(item, order), about: item })
  })
}

type ComplaintText = Pick<Complaint, 'comment' | 'images' | 'photoIds'>
const complaintText = ({ comment, images, photoIds }: Complaint): ComplaintText => ({ comment, images, photoIds })

export function complain(orders: Orders, id: string | undefined, said: ComplaintText) {
  const { item, order } = orders.findItemOrRefuse(id)
  const complaint = complaintAbout(item, order)
  // The same complaint arrives twice if its first response was lost. A different one, from another window, is refused, so that
  // the shopper knows that it wasn't saved.
  if (complaint && isDeepStrictEqual(said, complaintText(complaint))) return
  if (complaint) throw new Refusal(4407, '已反馈过，请添加回复')
  if (isLate(order)) throw new Refusal(4409, `包裹送达已超过${daysToComplain}天，不能再反馈`)
  const isAboutWay = hasArrived(order)
  if (!isAboutWay) orders.findAvailableOrRefuse(order.sn)
  const words: Word[] = [
    ...(item.complaint?.words ?? []),
    ...(said.comment ? [{ from: 'user' as const, text: said.comment, at: now() }] : []),
    { from: 'system', text: '问题已提交，等待客服处理', at: now() },
  ]
  item.complaint = { ...said, id: item.id, words, isAboutWay }
  scheduleReply(orders, item.complaint)
}

/** Merged or split items are listed in several orders, of which only one is open. */
function findComplaintOrRefuse(orders: Orders, fits: (complaint: Complaint) => boolean) {
  const places = orders.all.flatMap((order) =>
    order.items.flatMap((item) => (item.complaint && fits(item.complaint) ? { item, order, complaint: item.complaint } : [])),
  )
  return places.find(({ order }) => !order.closeReason) ?? places[0] ?? refuse(4001, '没有找到这条反馈')
}

export function replyToComplaint(orders: Orders, id: string | undefined, text: string) {
  const { item, order, complaint } = findComplaintOrRefuse(orders, (one) => one.id === id)
  if (!isComplaintOpen(item, order)) throw new Refusal(4402, '该异常已处理完毕')
  const last = complaint.words.at(-1)
  // The same reply arrives twice if its first response was lost.
  if (last?.from === 'user' && last.text === text) return
  complaint.words.push({ from: 'user', text, at: now() })
  scheduleReply(orders, complaint)
}

export function closeComplaint(orders: Orders, id: string | undefined) {
  closeWithText(findComplaintOrRefuse(orders, (one) => one.id === id).item, '您已确认关闭异常')
}

function closeWithText(item: OrderItem, text: string) {
  if (item.photos) item.photos.confirmedAt ??= now()
  endComplaint(item, text)
}

export function endComplaint({ complaint }: OrderItem, text: string) {
  if (!complaint || complaint.isClosed) return
  complaint.isClosed = true
  complaint.words.push({ from: 'system', text, at: now() })
}
