import * as api from '../../../src/api/shipping/inspection.ts'
import { sum } from '../../catalogue/lists.ts'
import { dateText, now } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, Refusal, type ResponseOf } from '../../endpoint.ts'
import { identitiesOf } from '../../people/account/identities.ts'
import {
  declaredIn,
  findInspectedOrRefuse,
  needsNoteForSelf,
  paymentsFor,
  submitDocuments,
} from '../../people/orders/customs/inspections.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { reachedAt } from '../../people/orders/order.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { trackingNumber } from '../orders/records/parcel.ts'
import { payTypes } from '../payment/pay.ts'

export const inspection: Endpoints = {
  '/Express/getCustomsInspectionInfo': (
    { order_sn }: FieldsOf<typeof api.expressGetCustomsInspectionInfo>,
    { user },
  ): ResponseOf<typeof api.expressGetCustomsInspectionInfo> => {
    const orders = ordersOf(user)
    const order = findInspectedOrRefuse(orders, order_sn)
    const [owner] = identitiesOf(user).list
    if (!owner) throw new Refusal(api.notVerified, '请先完成实名认证')
    const lines = declaredIn(order)
    return {
      customs_time: dateText(reachedAt(order, 'customs') ?? now()),
      declare_goods_list: lines.map(
        ({ name, count, yuan }): JsonOf<api.DeclaredLine> => ({
          pname: name,
          qty: String(count),
          declare_price: yuan.toFixed(2),
        }),
      ),
      user_auth_info: { idcard_name: owner.idcard_name, idcard_num: owner.idcard_num },
      express_no: trackingNumber(order),
      total_declaration_amount: sum(lines.map(({ yuan }) => yuan)).toFixed(2),
      order_pay_info: paymentsFor(order, orders).map(
        ({ payId, yuan, number }): JsonOf<api.OrderPayment> => ({
          pay_type: payTypes.find(({ pay_id }) => pay_id === payId)?.title,
          pay_amount: yuan.toFixed(2),
          pay_no: number,
          sample: photoUrl('1f9fe-studio'),
        }),
      ),
      need_note_for_self: needsNoteForSelf(order),
      note_for_use_sample: photoUrl('1f4dd-studio'),
    }
  },
  '/Express/uploadCustomsInspectionInfo': (papers: FieldsOf<typeof api.expressUploadCustomsInspectionInfo>, { user, market }) => {
    const orders = ordersOf(user)
    const order = findInspectedOrRefuse(orders, papers.order_sn)
    const isThere = (key: unknown) => market.uploads.has(`/${key}`)
    const sides = parseList(papers.idcard_imgs)
    const purpose = papers.use?.replace(/^其他:/, '')
    const isComplete =
      sides.length === 2 &&
      [...sides, papers.user_sign_img, ...parseList(papers.pay_imgs)].every(isThere) &&
      purpose &&
      (!needsNoteForSelf(order) || isThere(papers.note_for_self_img))
    if (!isComplete) throw new Refusal(4603, '请补全查验信息')
    submitDocuments(orders, order)
  },
}
