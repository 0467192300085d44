import { photoCodes } from '../../../../src/api/checkout/serviceKinds.ts'
import type { GoodsTag } from '../../../../src/api/lists/goodsListItem.ts'
import { checkStatus, type EntryCheck, type OrderGoods, serviceTypes } from '../../../../src/api/orders/orderGoods.ts'
import { type Goods, goods as onSale } from '../../../catalogue/goods.ts'
import { chosenServices } from '../../../catalogue/prices/services.ts'
import { randomFrom } from '../../../catalogue/random.ts'
import { orangeTag } from '../../../catalogue/tags.ts'
import { day, now, timeText } from '../../../catalogue/time.ts'
import { type JsonOf, Refusal } from '../../../endpoint.ts'
import type { Orders } from '../Orders.ts'
import { countOf, isUnderway, type Order, type OrderItem, orderedAt, ownOrder, rootOrder, storedAt } from '../order.ts'
import { canBeClosed, endComplaint, isComplaintOpen, photosLink } from './complaints.ts'
import { cancelServices, isAuthenticated } from './services.ts'

export interface Photos {
  count: number
  takenAt: number
  confirmedAt?: number
  /** The item that the photos show, if the seller has sent a wrong one. */
  wrongItem?: Goods
}

/** How long the shopper can review the photos. Afterwards they count as accepted. */
const timeToAnswer = day / 2

export const photosBought = ({ services }: OrderItem) =>
  chosenServices(services).find(({ kind }) => kind === 'pic_type')?.photos ?? 0

/** An open complaint stops the deadline. */
const waitsForAnswer = (item: OrderItem, order: Order) => {
  const { photos } = item
  if (!photos || !countOf(item) || photos.confirmedAt !== undefined || rootOrder(order).stage !== 'stored') return false
  return isComplaintOpen(item, order) || now() < photos.takenAt + timeToAnswer
}

export const isConfirmed = (item: OrderItem, order: Order) =>
  (!photosBought(item) || Boolean(item.photos)) && !waitsForAnswer(item, order)

const lacksPhotos = (item: OrderItem) => countOf(item) > 0 && photosBought(item) > (item.photos?.count ?? 0)

export function examineSoon(order: Order, orders: Orders) {
  if (order.items.some(lacksPhotos)) orders.runAfterDays(1, () => photograph(order, orders))
  const doubted = order.items.filter((item) => countOf(item) && item.services.authenticate_type && !item.authenticAt)
  for (const item of doubted) item.authenticAt = orders.times.addDays(now(), expertsTime)
  if (doubted.length)
    orders.runAfterDays(expertsTime, () => {
      // The order may have been split meanwhile, and what was done since then is noted in its parts.
      const [item, another] = doubted.map(({ id }) => orders.findItemOrRefuse(id).item).filter(({ authenticAt }) => authenticAt)
      const about = another ? undefined : item
      if (item) orders.sendMessage(rootOrder(order), { title: '鉴定完成', text: '鉴定机构确认商品为正品。', about })
    })
}

/** In days. */
const expertsTime = 3

function photograph(order: Order, orders: Orders) {
  const items = order.items.filter(lacksPhotos)
  // The photos may have been taken already, together with some that were ordered a moment earlier.
  if (!items.length) return
  for (const item of items) {
    if (isWrongItem(item, order, orders)) reportWrongItem(item, order, orders)
    else item.photos = { count: photosBought(item), takenAt: now() }
  }
  const [item, another] = items.filter(({ photos }) => !photos?.wrongItem)
  if (!item) return
  const link = another ? undefined : photosLink(item, order)
  orders.sendMessage(rootOrder(order), {
    title: '开箱照片已上传',
    text: '请查看照片。12小时后自动确认，之后发现问题仍可以反馈。',
    link,
    about: another ? undefined : item,
  })
}

/** Closed boxes are excluded, since they hide a wrong item. */
const isWrongItem = (item: OrderItem, order: Order, { all, times }: Orders) =>
  item.count === 1 &&
  !isAuthenticated(item) &&
  item.services.pic_type !== photoCodes.unopened &&
  !times.isPast(now()) &&
  all.some((one) => one.paidAt && orderedAt(one) < orderedAt(order)) &&
  randomFrom(`${item.goods.pid} as it came`).integer(1, 12) === 1

function findOtherItem({ goods: { seller, product, kind } }: OrderItem) {
  const others = onSale.filter((other) => other.seller === seller && other.product.thing !== product.thing)
  return others.find((other) => other.kind.department === kind.department) ?? others[0]
}

export const wrongText = (instead: Goods) => `卖家寄来的是“${instead.nameZh}”，不是订单里的商品。`

export function reportWrongItem(item: OrderItem, order: Order, orders: Orders) {
  const wrongItem = findOtherItem(item)
  item.photos = { count: photosBought(item), takenAt: now(), wrongItem }
  if (!wrongItem) return
  const back = cancelServices([item], 'wrong', order, orders)
  const text = `${wrongText(wrongItem)}${back && `安心鉴定已取消，${back}。`}请在12小时内查看照片：可以照样收下，也可以反馈问题。`
  orders.sendMessage(rootOrder(order), { title: '商品和订单不符', text, link: photosLink(item, order), about: item })
}

/** Complaints stay open, since the shopper may only have looked. */
export function confirmPhotos(items: OrderItem[]) {
  if (items.some((item) => photosBought(item) && !item.photos)) throw new Refusal(4405, '照片还没有拍完')
  for (const { photos } of items) if (photos) photos.confirmedAt ??= now()
}

export function acceptAsShown(item: OrderItem) {
  confirmPhotos([item])
  endComplaint(item, '您已确认开箱照片，异常已关闭')
}

/** The items of a merged order came at different times, so `item` names one of them. */
export const storedSince = (order: Order, item?: OrderItem) => storedAt(item ? ownOrder(item, order) : order)

const complaintText = (item: OrderItem, order: Order) => (canBeClosed(item, order) ? '反馈有答复，待您确认' : '反馈处理中')

export function photosOf(item: OrderItem, order: Order): JsonOf<OrderGoods['pic_info']> {
  const { photos } = item
  // The photos of a wrong item are on the page of its check.
  if (photos?.wrongItem || item.isMissing) return undefined
  const bought = photosBought(item)
  const handling = isComplaintOpen(item, order) ? complaintText(item, order) : ''
  if (bought && (photos || isUnderway(order))) {
    const confirm = isConfirmed(item, order)
    return {
      pic_count: bought,
      upload_pic_count: photos?.count ?? 0,
      // From this moment, the app counts down the time to accept the photos.
      img_updated_at: photos && !handling ? timeText(photos.takenAt) : '',
      confirm,
      status_desc: handling || (confirm ? '已确认' : photos ? '待确认' : '待拍摄'),
    }
  }
  const storedAt = storedSince(order, item)
  // The warehouse photographs each item from outside for free, so that the shopper can always complain.
  if (storedAt === undefined) return undefined
  return { pic_count: 1, upload_pic_count: 1, img_updated_at: timeText(storedAt), confirm: true, status_desc: handling }
}

export function checkRecords(item: OrderItem, order: Order): JsonOf<OrderGoods['entry_check_status_list']> {
  const { photos, authenticAt } = item
  const authentication = authenticAt && {
    service_type: serviceTypes.authenticating,
    check_status: checkStatus.fine,
    check_status_desc: now() < authenticAt ? '安心鉴定：鉴定中' : '安心鉴定：已确认为正品',
  }
  return [...(photos?.wrongItem ? [wrongCheck(item, photos, order)] : []), ...(authentication ? [authentication] : [])]
}

function wrongCheck(item: OrderItem, photos: Photos, order: Order): JsonOf<EntryCheck> {
  const waits = waitsForAnswer(item, order)
  const isHandled = isComplaintOpen(item, order)
  // Shipping the goods accepts them.
  const isTaken = photos.confirmedAt !== undefined || rootOrder(order).stage !== 'stored'
  const state = item.isPaidOut ? '错漏发已赔付' : waits ? '错漏发待确认' : isTaken ? '错漏发已确认' : '错漏发已超时，可继续反馈'
  return {
    service_type: photoCodes.wrongGoods,
    check_status: waits ? checkStatus.waits : checkStatus.fine,
    check_status_desc: isHandled ? complaintText(item, order) : state,
    pic_info: { pic_count: photos.count, upload_pic_count: photos.count },
    end_time: waits && !isHandled ? Math.round((photos.takenAt + timeToAnswer) / 1000) : 0,
  }
}

export const wrongItemTip = (order: Order) =>
  order.items.some((item) => item.photos?.wrongItem && waitsForAnswer(item, order) && !isComplaintOpen(item, order))
    ? '有商品错漏发，请先确认'
    : ''

export const noticesOf = (order: Order): JsonOf<GoodsTag>[] => [wrongItemTip(order)].filter(Boolean).map((tip) => orangeTag(tip))

export const arePhotosConfirmed = (order: Order) => !order.items.some((item) => waitsForAnswer(item, order))

export const hasOpenComplaint = (order: Order) => order.items.some((item) => isComplaintOpen(item, order))
