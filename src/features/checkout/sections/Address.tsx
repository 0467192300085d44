import { observer } from 'mobx-react-lite'
import { shippingAddress } from '~/api/account/address'
import { ChosenAddress } from '~/features/address/ChosenAddress'
import { sampleAddress } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import type { Checkout } from '../Checkout'

export const Address = observer(function Address({ checkout }: { checkout: Checkout }) {
  const { address, isSoldAtOnce, preview, pickAddress, addAddress } = checkout
  if (!preview) return <Skeleton children={<ChosenAddress address={sample} onChange={pickAddress} />} />
  return <ChosenAddress address={address} isNeededNow={isSoldAtOnce} onChange={pickAddress} onAdd={addAddress} />
})

const sample = shippingAddress(sampleAddress)
