import type { ShippingAddress } from '~/api/account/address'
import { AddressChoice } from '~/ui/layout/AddressChoice'
import { Section } from '~/ui/layout/Section'

interface ChosenAddressProps {
  address?: ShippingAddress
  /** The user buys for himself: no warehouse keeps the goods until there is an address. */
  isNeededNow?: boolean
  onChange: () => unknown
  /** Where a first address takes another way than a change. */
  onAdd?: () => unknown
}

/** Where an order goes that is being made. */
export const ChosenAddress = ({ isNeededNow, ...line }: ChosenAddressProps) => (
  <Section className="">
    <AddressChoice {...line} {...(!isNeededNow && { none: '尚未填写地址，可在商品到仓后添加收货地址', add: '添加地址' })} />
  </Section>
)
