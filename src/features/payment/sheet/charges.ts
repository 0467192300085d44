import { chosenServiceNumbers } from '~/api/checkout/serviceKinds'
import { jsonToString } from '~/api/client/read'
import * as api from '~/api/payment/paymentSheet'
import type { PaymentSheetRequest } from '../openers'
import type { Payment } from '../payWith'

/** Orders have no `payment` here: the page that opened the sheet pays for them. */
interface Charge {
  ask: (usesBalance: boolean) => Promise<api.PaymentDue>
  payment?: (due: api.PaymentDue, usesBalance: boolean) => Payment
}

export function chargeOf(request: PaymentSheetRequest): Charge {
  switch (request.mode) {
    case 'normalOrder':
      return { ask: () => api.payGetPayTypeListByOrderSn({ order_sn: request.order_sn, pay_id: request.pay_id ?? '' }) }
    case 'freebuyOrder':
      return { ask: () => api.freePurchaseRealOrderCheck({ order_sn: request.order_sn, pay_id: request.pay_id ?? '' }) }
    case 'payAction':
      return chargeOfScene(request.scene, request.params)
    case 'services':
      return chargeOfServices(request)
    case 'reweigh':
      return chargeOfReweighing(request.order_sn)
  }
}

function chargeOfScene(scene: string, params: Record<string, unknown>): Charge {
  const paramsWith = (more: object) => ({ scene, params: { ...params, ...more } })
  return {
    ask: (use_balance_deduct) => api.unifiedPayOrderCheck(paramsWith({ use_balance_deduct })),
    payment: (_, use_balance_deduct) => ({
      kind: 'value_add',
      order_sn: jsonToString(params.order_sn),
      service: JSON.stringify({ scene, params }),
      paidText: '支付成功!',
      begin: (pay_id) => api.unifiedPayPay(paramsWith({ use_balance_deduct, pay_id })),
    }),
  }
}

function chargeOfServices(request: PaymentSheetRequest & { mode: 'services' }): Charge {
  const { order_sn, order_goods_id } = request
  const goods = { order_goods_id, vas_options: chosenServiceNumbers(request.services) }
  return {
    ask: (use_balance_deduct) => api.valueAddServiceOrderCheck({ ...goods, use_balance_deduct }),
    payment: (_, usesBalance) => ({
      kind: 'value_add',
      order_sn,
      service: JSON.stringify(goods),
      isPictureService: true,
      paidText: '支付成功',
      begin: (pay_id) =>
        api.payPayValueAddServicePic({ order_sn, pay_id, ...goods, ...(usesBalance && { use_balance_deduct: 1 }) }),
    }),
  }
}

const chargeOfReweighing = (order_sn: string): Charge => ({
  ask: (use_balance_deduct) => api.valueAddServiceReweighServicePreview({ order_sn, use_balance_deduct }),
  payment: ({ service_list }, usesBalance) => ({
    kind: 'value_add',
    order_sn,
    service: 'reweigh',
    isPictureService: true,
    paidText: '支付成功',
    begin: (pay_id) =>
      api.valueAddServicePayValueAddService({
        order_sn,
        pay_id,
        service_type: service_list.flatMap(({ service }) => service || []).join(),
        ...(usesBalance && { use_balance_deduct: 1 }),
      }),
  }),
})
