import { observer } from 'mobx-react-lite'
import { type ShippingAddress, shippingAddress, userGetAddress } from '~/api/account/address'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { AddressesView, sampleAddresses } from '../AddressesView'
import { AddressRow } from '../AddressRow'
import { openAddressEditorPage } from '../openers'

const sample = sampleAddresses.map(shippingAddress)

export default observer(function AddressListPage({ select, close }: LayerProps<{ select?: boolean }, ShippingAddress>) {
  const list = usePageState(() => new Query(() => userGetAddress({}), 'address'))
  const edit = async (address?: ShippingAddress) => {
    const isFirst = list.value?.length === 0
    const savedAddress = await openAddressEditorPage({ address })
    // A user who came to choose an address, and had none, chooses the one that they have just added.
    if (select && isFirst && savedAddress) close(savedAddress)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="收货地址管理" />
      <QueryView query={list} sample={sample}>
        {(addresses) => (
          <AddressesView addresses={addresses} onAdd={() => edit()}>
            {(address) => (
              <AddressRow
                key={address.id}
                address={address}
                refresh={list.refresh}
                onEdit={() => edit(address)}
                onChoose={select ? () => close(address) : undefined}
              />
            )}
          </AddressesView>
        )}
      </QueryView>
    </Page>
  )
})
