import type * as api from '../../../src/api/account/declaringAddress.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import { addressOnOrder } from '../../people/account/addresses.ts'
import { declaringAddressesOf, saveDeclaringAddress } from '../../people/account/declarations.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { assertAddressable } from '../../people/orders/order.ts'

const tips_msg = '海关要求收件人与身份证信息一致，请选择已填写身份证号的地址。'

export const declaring: Endpoints = {
  '/Order/getOrderAddressList': (
    { order_sn }: FieldsOf<typeof api.orderGetOrderAddressList>,
    { user },
  ): ResponseOf<typeof api.orderGetOrderAddressList> => {
    const { address } = ordersOf(user).findVisibleOrRefuse(order_sn)
    return {
      declare_info: { tips_msg },
      order_address: address && addressOnOrder(address),
      user_address: declaringAddressesOf(user).map((one) => ({ ...one, is_match: one.id === address?.id })),
    }
  },
  '/Order/chooseDeclaringAddress': (
    { order_sn, user_address_id }: FieldsOf<typeof api.orderChooseDeclaringAddress>,
    { user },
  ) => {
    const orders = ordersOf(user)
    const order = orders.findOrRefuse(order_sn)
    assertAddressable(order, 'packed')
    const chosen = declaringAddressesOf(user).find(({ id }) => id === user_address_id) ?? refuse(1, '地址不存在，请刷新后重试')
    const { idcard_num, ...address } = chosen
    if (!idcard_num) throw new Refusal(4701, '请先填写收件人的身份证号')
    orders.changeAddress(order, address)
  },
  '/Order/saveDeclaringAddress': (fields: FieldsOf<typeof api.saveDeclaringAddress>, { user }) => {
    ordersOf(user).findOrRefuse(fields.order_sn)
    return saveDeclaringAddress(user, fields)
  },
}
