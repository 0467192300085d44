import type { ShippingAddress } from '~/api/account/address'
import { AddressChoice } from '~/ui/layout/AddressChoice'
import { Section } from '~/ui/layout/Section'

interface ChosenAddressProps {
  address?: ShippingAddress
  /** Otherwise, a user without an address reads that they can add one once the items are in the warehouse. */
  isNeededNow?: boolean
  onChange: () => unknown
  /** Lets the user add their first address. Without this, `onChange` does. */
  onAdd?: () => unknown
}

export const ChosenAddress = ({ isNeededNow, ...line }: ChosenAddressProps) => (
  <Section className="">
    <AddressChoice
      {...line}
      {...(!isNeededNow && { emptyText: '尚未填写地址，可在商品到仓后添加收货地址', addText: '添加地址' })}
    />
  </Section>
)
