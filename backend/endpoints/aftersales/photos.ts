import * as api from '../../../src/api/aftersales/photos.ts'
import { photoCodes } from '../../../src/api/checkout/serviceKinds.ts'
import { yenDigits } from '../../catalogue/prices/money.ts'
import { chosenServices } from '../../catalogue/prices/services.ts'
import { tagTexts } from '../../catalogue/tags.ts'
import { fullTimeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, type ResponseOf } from '../../endpoint.ts'
import { goodsLine } from '../../people/orders/goodsLine.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, type Order, type OrderItem } from '../../people/orders/order.ts'
import {
  canBeClosed,
  canComplain,
  closeComplaint,
  complain,
  complaintAbout,
  isComplaintOpen,
  replyToComplaint,
} from '../../people/orders/warehouse/complaints.ts'
import {
  acceptAsShown,
  confirmPhotos,
  isConfirmed,
  photosBought,
  storedSince,
  wrongText,
} from '../../people/orders/warehouse/examination.ts'
import { warehousePhotoUrl } from '../../people/orders/warehouse/warehousePhotoUrl.ts'

/** The photos of an item in the order in which they are taken, each with its view. */
const itemViews = {
  商品正面: '',
  商品与外箱: '-carton',
  商品侧面: '-2',
  正面细节: '-1',
  侧面细节: '-3',
  侧面与外箱: '-carton-2',
  正面近照: '-4-square',
  侧面近照: '-5-square',
}

const boxViews = { 外箱正面: '', 面单: '-1', 外箱侧面: '-2' }

function photoGroups(item: OrderItem, order: Order): JsonOf<api.PhotoGroup>[] {
  const { photos, goods, services } = item
  const isClosed = services.pic_type === photoCodes.unopened
  const subject = isClosed ? undefined : (photos?.wrongItem ?? goods)
  const storedAt = storedSince(order, item)
  const views = Object.entries(isClosed ? boxViews : itemViews).slice(0, photosBought(item))
  const photoRecords = views.map(([text, view], index) => {
    const isTaken = photos && index < photos.count
    return {
      id: index + 1,
      text,
      img: isTaken ? warehousePhotoUrl(subject, view) : '',
      update_at: isTaken ? fullTimeText(photos.takenAt) : '',
    }
  })
  const outside = {
    id: 99,
    text: '外箱',
    img: storedAt ? warehousePhotoUrl() : '',
    update_at: storedAt ? fullTimeText(storedAt) : '',
  }
  return [
    ...(photoRecords.length ? [{ title: '开箱照片', type: '1', piece: '1', pic_list: photoRecords }] : []),
    { title: '外箱与面单', type: api.ofNoPiece, pic_list: [outside] },
  ]
}

const processLog = ({ photos, complaint, services }: OrderItem): JsonOf<api.ProcessLog>[] => {
  const results = photos?.wrongItem
    ? [`${wrongText(photos.wrongItem)}愿意照样收下，请点“确认开箱照片”；不接受，请点“异常问题反馈”。`]
    : chosenServices(services).flatMap(({ result }) => result ?? [])
  const found = photos ? results.map((text) => ({ from: 'admin' as const, text, at: photos.takenAt })) : []
  return [...found, ...(complaint?.words ?? [])].map(
    ({ from, text, at }): JsonOf<api.ProcessLog> => ({
      sender_type: from,
      content: text,
      created_at: fullTimeText(at),
    }),
  )
}

const maxImages = 4

export const warehousePhotos: Endpoints = {
  '/OrderGoods/getPicListByOrderGoodsIdV1': (
    fields: FieldsOf<typeof api.orderGoodsGetPicListByOrderGoodsIdV1>,
    { user },
  ): ResponseOf<typeof api.orderGoodsGetPicListByOrderGoodsIdV1> => {
    const { item, order } = ordersOf(user).findItemOrRefuse(fields.order_goods_id)
    const { goods, id, price, count, photos } = item
    const complaint = complaintAbout(item, order)
    const isCheck = fields.service_type === String(photoCodes.wrongGoods) && photos?.wrongItem
    const isHandled = complaint && !isComplaintOpen(item, order)
    return {
      order_goods_info: {
        site_id: goods.siteId,
        pimg: goods.pictures[0],
        pname: goods.nameZh,
        spu_str: goodsLine(item).goods?.spu_str,
        tags: tagTexts(goods),
        price_jp: yenDigits(price),
        buy_count: count,
        pic_type: isCheck ? photoCodes.wrongGoods : 1,
        confirm: isConfirmed(item, order),
      },
      pic_list: photoGroups(item, order),
      need_user_confirm_info: isCheck
        ? { need_confirm: !isConfirmed(item, order) && !isComplaintOpen(item, order), abnormal_id: id }
        : undefined,
      remind_confirm_info: canBeClosed(item, order) ? { need_confirm: true, abnormal_id: complaint?.id } : undefined,
      has_feedback: Boolean(complaint),
      feedback_enabled: canComplain(order) && countOf(item) > 0 && !isHandled,
      // Photos can be confirmed only after all of them were taken.
      is_warehoused: storedSince(order) !== undefined && photosBought(item) <= (photos?.count ?? 0),
      process_logs: processLog(item),
      abnormal_info: complaint && {
        abnormal_id: complaint.id,
        op_status: isHandled ? api.complaintStatus.handled : api.complaintStatus.open,
      },
    }
  },
  '/OrderGoods/getFeedback': (
    fields: FieldsOf<typeof api.orderGoodsGetFeedback>,
    { user },
  ): ResponseOf<typeof api.orderGoodsGetFeedback> => {
    const { item, order } = ordersOf(user).findItemOrRefuse(fields.order_goods_id)
    const complaint = complaintAbout(item, order)
    if (!complaint) return undefined
    const { comment, images, photoIds } = complaint
    return { comment, imgs: images.map((key) => ({ key, url: `/${key}` })), selected_pic_ids: photoIds }
  },
  '/OrderGoods/confirmPicByOrderGoodsId': (
    { order_goods_id }: FieldsOf<typeof api.orderGoodsConfirmPicByOrderGoodsId>,
    { user },
  ) => acceptAsShown(ordersOf(user).findItemOrRefuse(order_goods_id).item),
  '/OrderGoods/userConfirmAbnormal': ({ order_goods_id }: FieldsOf<typeof api.orderGoodsUserConfirmAbnormal>, { user }) =>
    acceptAsShown(ordersOf(user).findItemOrRefuse(order_goods_id).item),
  '/OrderGoods/confirmOrderGoodsByOrderSn': ({ order_sn }: FieldsOf<typeof api.orderGoodsConfirmOrderGoodsByOrderSn>, { user }) =>
    confirmPhotos(ordersOf(user).findOrRefuse(order_sn).items),
  '/OrderGoods/feedback': (
    { order_goods_id, comment = '', imgs, selected_pic_ids }: FieldsOf<typeof api.orderGoodsFeedback>,
    { user, market },
  ) => {
    const images = parseList(imgs)
      .map(String)
      .filter((key) => market.uploads.has(`/${key}`))
    const photoIds = parseList(selected_pic_ids).map(Number).filter(Number.isInteger)
    complain(ordersOf(user), order_goods_id, { comment: comment.trim(), images: images.slice(0, maxImages), photoIds })
  },
  '/OrderGoods/addReply': ({ abnormal_id, content = '' }: FieldsOf<typeof api.orderGoodsAddReply>, { user }) =>
    replyToComplaint(ordersOf(user), abnormal_id, content.trim()),
  '/OrderGoods/confirmAbnormalClose': ({ abnormal_id }: FieldsOf<typeof api.orderGoodsConfirmAbnormalClose>, { user }) =>
    closeComplaint(ordersOf(user), abnormal_id),
}
