import { photoCodes } from '../../../../src/api/checkout/serviceKinds.ts'
import type { GoodsTag } from '../../../../src/api/lists/goodsListItem.ts'
import type { EntryCheck, OrderGoods } from '../../../../src/api/orders/orderGoods.ts'
import { chanceOf } from '../../../catalogue/chance.ts'
import { servicesOf } from '../../../catalogue/prices/services.ts'
import { rare } from '../../../catalogue/tags.ts'
import { day, now, timeText } from '../../../catalogue/time.ts'
import { Refusal, type Sent } from '../../../family.ts'
import type { Orders } from '../Orders.ts'
import { countOf, isUnderway, type Order, type OrderItem, outermost, reachedAt } from '../order.ts'
import { endComplaint, isOpen, photosLink } from './complaints.ts'

/** The photos that the warehouse has taken of a goods, and whether the shopper has accepted them. */
export interface Photos {
  count: number
  takenAt: number
  confirmedAt?: number
  /** Whether the seller has sent the wrong goods, or too few pieces. */
  isWrong?: boolean
}

/** The code by which the app knows the check by experts. */
const authenticating = 5

/** How long the shopper can look at the photos. After that they count as accepted. */
const timeToAnswer = day / 2

/** How many photos the shopper has paid for. */
export const photosBought = ({ services }: OrderItem) => servicesOf(services).find(({ kind }) => kind === 'pic_type')?.photos ?? 0

const waitsForAnswer = (item: OrderItem) => {
  const { photos } = item
  return Boolean(photos && countOf(item) && photos.confirmedAt === undefined && now() < photos.takenAt + timeToAnswer)
}

/** Whether the warehouse has taken all photos that the shopper has paid for, and he has accepted them or let the time pass. */
export const isConfirmed = (item: OrderItem) => (!photosBought(item) || Boolean(item.photos)) && !waitsForAnswer(item)

/** Whether the warehouse still has to take photos that the shopper has paid for. */
export const lacksPhotos = (item: OrderItem) => countOf(item) > 0 && photosBought(item) > (item.photos?.count ?? 0)

/** Has the goods of an order photographed and checked by experts, where the shopper has paid for that and it isn't done yet. */
export function examineSoon(order: Order, orders: Orders) {
  if (order.items.some(lacksPhotos)) orders.later(1, () => photograph(order, orders))
  const doubted = order.items.filter((item) => countOf(item) && item.services.authenticate_type && !item.authenticAt)
  for (const item of doubted) item.authenticAt = orders.times.after(now(), expertsTime)
  if (doubted.length)
    orders.later(expertsTime, () =>
      orders.tell(outermost(order), {
        title: '鉴定完成',
        text: '鉴定机构确认商品为正品。',
        about: doubted[1] ? undefined : doubted[0],
      }),
    )
}

/** How many days the experts take. */
const expertsTime = 3

function photograph(order: Order, orders: Orders) {
  const items = order.items.filter(lacksPhotos)
  // The photos may have been taken already, together with some that were ordered a moment earlier.
  if (!items.length) return
  for (const item of items) {
    const isWrong = chanceOf(`${item.id} as it came`).whole(1, 12) === 1
    item.photos = { count: photosBought(item), takenAt: now(), isWrong }
  }
  const [item, another] = items
  // The message leads to the photos of a single goods, and where there are several to their order.
  const link = item && !another ? photosLink(item, order) : undefined
  orders.tell(outermost(order), {
    title: '开箱照片已上传',
    text: '请在12小时内查看并确认。',
    link,
    about: another ? undefined : item,
  })
}

/** Notes that the seller has sent the wrong goods or too few pieces, which the warehouse has seen. */
export function findWrong(item?: OrderItem) {
  if (item) item.photos = { count: photosBought(item), takenAt: now(), isWrong: true }
}

/** The shopper has seen the photos of these goods. What he has complained of goes on, since he may only have looked. */
export function confirmPhotos(items: OrderItem[]) {
  if (items.some((item) => photosBought(item) && !item.photos)) throw new Refusal(4405, '照片还没有拍完')
  for (const { photos } of items) if (photos) photos.confirmedAt ??= now()
}

/** The shopper takes a goods as its photos show it, also if he has complained before. */
export function takeAsShown(item: OrderItem) {
  confirmPhotos([item])
  endComplaint(item, '您已确认开箱照片，异常已关闭')
}

/** When the goods of an order came into the warehouse. Those of a merged order came at different times, so `item` names one of them. */
export function storedSince(order: Order, item?: OrderItem): number | undefined {
  const own = item && order.children.find(({ items }) => items.includes(item))
  return own ? storedSince(own, item) : (reachedAt(order, 'stored') ?? reachedAt(outermost(order), 'stored'))
}

/** The words for a complaint that the seller hasn't answered yet. */
const beingHandled = '反馈处理中'

/** The photos of a goods, and whether the shopper has looked at them. */
export function photosOf(item: OrderItem, order: Order): Sent<OrderGoods['pic_info']> {
  const { photos } = item
  // The photos of a wrong goods show on the page of its check.
  if (photos?.isWrong || item.isMissing) return undefined
  const bought = photosBought(item)
  const handling = isOpen(item, order) ? beingHandled : ''
  if (bought && (photos || isUnderway(order))) {
    const confirm = isConfirmed(item)
    return {
      pic_count: bought,
      upload_pic_count: photos?.count ?? 0,
      img_updated_at: photos && timeText(photos.takenAt),
      confirm,
      status_desc: handling || (confirm ? '已确认' : photos ? '待确认' : '待拍摄'),
    }
  }
  const storedAt = storedSince(order, item)
  // The warehouse photographs each goods from outside for free, so that the shopper can always complain.
  if (storedAt === undefined) return undefined
  return { pic_count: 1, upload_pic_count: 1, img_updated_at: timeText(storedAt), confirm: true, status_desc: handling }
}

/** What the warehouse and the experts have found out about a goods. */
export function checksOf(item: OrderItem, order: Order): Sent<OrderGoods['entry_check_status_list']> {
  const { photos, authenticAt } = item
  const authentication = authenticAt && {
    service_type: authenticating,
    check_status: 1,
    check_status_desc: now() < authenticAt ? '安心鉴定：鉴定中' : '安心鉴定：已确认为正品',
  }
  return [...(photos?.isWrong ? [wrongCheck(item, photos, order)] : []), ...(authentication ? [authentication] : [])]
}

function wrongCheck(item: OrderItem, photos: Photos, order: Order): Sent<EntryCheck> {
  const waits = waitsForAnswer(item)
  return {
    service_type: photoCodes.wrongGoods,
    check_status: waits ? 2 : 1,
    check_status_desc: isOpen(item, order) ? beingHandled : waits ? '错漏发待确认' : '错漏发已确认',
    pic_info: { pic_count: photos.count, upload_pic_count: photos.count },
    end_time: waits ? Math.round((photos.takenAt + timeToAnswer) / 1000) : 0,
  }
}

/** The tags that ask the shopper to look at something before he sends an order home. */
export const noticesOf = ({ items }: Order): Sent<GoodsTag>[] =>
  items.some((item) => item.photos?.isWrong && waitsForAnswer(item)) ? [rare('有商品错漏发，请先确认')] : []

/** Whether the shopper has accepted all photos that he has paid for. */
export const arePhotosConfirmed = ({ items }: Order) => !items.some(waitsForAnswer)

/** The warehouse still looks into something that the shopper has found. */
export const hasOpenComplaint = (order: Order) => order.items.some((item) => isOpen(item, order))
