import type { ReactNode } from 'react'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Section } from '~/ui/layout/Section'
import { EmptyAddressView } from '~/ui/state/EmptyStateView'

interface AddressesViewProps<Address> {
  addresses: readonly Address[]
  onAdd: () => unknown
  children: (address: Address) => ReactNode
}

export const AddressesView = <Address,>({ addresses, onAdd, children }: AddressesViewProps<Address>) => (
  <>
    {addresses.length ? (
      <Section className="overflow-clip">
        <ul>{addresses.map(children)}</ul>
      </Section>
    ) : (
      <EmptyAddressView />
    )}
    <BottomBar>
      <Button className="flex-1" onClick={onAdd}>
        添加收货地址
      </Button>
    </BottomBar>
  </>
)

export const sampleAddresses = ['1', '2', '3'].map((id) => ({
  id,
  consignee: '收货人',
  mobile: '13800001111',
  address: '一行文字那么长的收货地址，小区、楼栋和门牌号',
}))
