import type { ReactNode } from 'react'
import { shippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Section } from '~/ui/layout/Section'
import { EmptyAddressView } from '~/ui/state/EmptyStateView'
import { Bones } from '~/ui/state/skeletons'
import { AddressRow } from './AddressRow'

interface AddressesViewProps<Address> {
  addresses: readonly Address[]
  onAdd: () => unknown
  /** Draws one as an `AddressRow`. */
  children: (address: Address) => ReactNode
}

/** The addresses of the user's, and the way to one more. */
export const AddressesView = <Address,>({ addresses, onAdd, children }: AddressesViewProps<Address>) => (
  <>
    {addresses.length ? <Section className="overflow-clip">{addresses.map(children)}</Section> : <EmptyAddressView />}
    <BottomBar>
      <Button className="flex-1" onClick={onAdd}>
        添加收货地址
      </Button>
    </BottomBar>
  </>
)

const sample = shippingAddress({
  consignee: '收货人',
  mobile: '13800001111',
  address: '一行文字那么长的收货地址，小区、楼栋和门牌号',
})

export const AddressesSkeleton = () => (
  <Section className="overflow-clip">
    <Bones count={5}>
      <AddressRow address={sample} refresh={async () => {}} onEdit={() => {}} />
    </Bones>
  </Section>
)
