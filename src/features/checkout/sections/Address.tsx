import { observer } from 'mobx-react-lite'
import { ChosenAddress } from '~/features/address/ChosenAddress'
import type { Checkout } from '../Checkout'

export const Address = observer(function Address({ checkout }: { checkout: Checkout }) {
  const { address, isOwnPurchase, pickAddress, addAddress } = checkout
  return <ChosenAddress address={address} isNeededNow={isOwnPurchase} onChange={pickAddress} onAdd={addAddress} />
})
