import { observer } from 'mobx-react-lite'
import { ChosenAddress } from '~/features/address/ChosenAddress'
import type { Checkout } from '../Checkout'

export const Address = observer(function Address({ checkout }: { checkout: Checkout }) {
  const { address, isOwnPurchase, kind, pickAddress, addAddress } = checkout
  const isNeededNow = isOwnPurchase || kind.isReviewed
  return <ChosenAddress address={address} isNeededNow={isNeededNow} onChange={pickAddress} onAdd={addAddress} />
})
