import { addressRegionText, type ShippingAddress } from '~/api/account/address'
import { orderUpdateOrderAddress } from '~/api/orders/operations'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { chooseAddress } from './chooseAddress'

/** Has an order sent to this address, and says so. Resolves with the address, or with nothing if that failed. */
export const saveOrderAddress = (order_sn: string, address: ShippingAddress) =>
  withLoading(async () => {
    await orderUpdateOrderAddress({ order_sn, user_address_id: address.id })
    showToastMessage(`将寄往${addressRegionText(address)}，${address.consignee}收`)
    return address
  })

/** Lets the user choose another address for an order. Resolves with the new one. */
export async function changeOrderAddress(order_sn: string) {
  const address = await chooseAddress()
  return address && saveOrderAddress(order_sn, address)
}
