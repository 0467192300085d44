import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { offByDefault } from '~/stores/storage/StoredValue'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import type { ShippingRoute } from '../lines/routes'

export const confirmVerification = ({ auth_msg }: ShippingRoute) =>
  showConfirmDialog({
    title: '请完成实名认证',
    content:
      auth_msg ||
      '翔澜通专线根据海关要求，需要提供收货人身份证信息，请完善实名认证后，再选择翔澜通专线物流方式。身份信息仅用于海关清关，澄岫市集保证用户个人隐私安全',
    confirmText: '填写信息',
  })

export async function confirmFirstTip({ first_select_tip: tip }: ShippingRoute) {
  // The back end chooses the last part of this key, so the prefix avoids clashes with other stored values.
  const isRead = new StoredUserValue(`shipping_tip_${tip?.storage_key}`, offByDefault)
  if (!tip?.enable || !tip.storage_key || isRead.value) return true
  const isKnown = await showConfirmDialog({
    title: tip.title || '提示',
    content: tip.content,
    cancelText: tip.cancel_text || undefined,
    confirmText: tip.confirm_text || '确认',
  })
  if (isKnown) isRead.set(true)
  return isKnown
}

/** Warns that other parcels of the same consignee are still at customs. Returns whether this one may wait for them. */
export async function confirmWaiting(route: ShippingRoute) {
  const { applying_order_max_num, applying_msg, applying_consignee_list_idcard, applying_consignee_list_mobile_address } = route
  if (!applying_order_max_num) return true
  const others = [
    [applying_consignee_list_idcard.length, '个收件人相同订单'],
    [applying_consignee_list_mobile_address.length, '个手机号、地址相同订单'],
  ]
    .filter(([count]) => count)
    .map((part) => part.join(''))
    .join('，')
  const wantsAnother = await showConfirmDialog({
    content:
      applying_msg ||
      `您填写的收件信息，已有${others}正在清关中，建议修改后再选择翔澜通专线发货。如果直接发送，则要等待当前清关中的其他订单放行后才可发送此订单。`,
    cancelText: '直接发送',
    confirmText: '改收件人',
  })
  return !wantsAnother
}

const insuranceOfferedFrom = 20_000

export const offerInsurance = async ({ can_insure, insure_amount_jp }: ShippingRoute) =>
  can_insure &&
  Number(insure_amount_jp) > insuranceOfferedFrom &&
  showConfirmDialog({
    content: '您的订单价值超过20000日元，建议选择顺丰保价发货！',
    cancelText: '无需保价',
    confirmText: '添加保价',
  })

/** `wrong` names the wrong or incomplete items. */
export const confirmSkippingPhotos = (wrong: string[]) =>
  showConfirmDialog({
    title: '请确认开箱照片',
    content: wrong.length
      ? `卖家错发或漏发了${wrong.map((name) => `“${name}”`).join('、')}。如直接选择国际物流视为您接受寄来的商品，是否继续选择国际物流？`
      : '您的订单还有开箱照片尚未确认，如直接选择国际物流视为您已确认过开箱照片，是否继续选择国际物流？',
    cancelText: '查看照片',
    confirmText: '继续选择',
  })

export const confirmPackingFirst = () =>
  showConfirmDialog({
    title: '请确认是否申请先打包后支付？',
    content:
      '1.申请先打包后支付的预选物流方式和加固方案，后续支付运费时不可更改。\n2.通常比按预估重量支付出库时间晚2-3个工作日。',
    align: 'start',
    confirmText: '确认',
    backCloses: false,
  })
