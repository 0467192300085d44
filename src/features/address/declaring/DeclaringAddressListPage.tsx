import { CircleCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import {
  addressIsFixed,
  type DeclaringAddress,
  declaringAddresses,
  orderChooseDeclaringAddress,
  orderGetOrderAddressList,
} from '~/api/account/declaringAddress'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { explainRefusal } from '~/ui/feedback/questions/explainRefusal'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { AddressesView, sampleAddresses } from '../AddressesView'
import { AddressRow } from '../AddressRow'
import type { DeclaringArgs } from '../openers'
import { OrderAddress } from './OrderAddress'
import { openDeclaringAddressEditorPage } from './openers'

const sample = declaringAddresses({
  declare_info: { tips_msg: '海关对收件人的要求，写满一行还不够，要到第二行才结束。' },
  order_address: sampleAddresses[0],
  user_address: sampleAddresses,
})

export default observer(function DeclaringAddressListPage({
  order_sn,
  express_type = '',
  close,
}: LayerProps<DeclaringArgs, DeclaringAddress>) {
  const params = { order_sn, express_type }
  const list = usePageState(() => new Query(() => orderGetOrderAddressList(params), 'order'))
  useAppEvents(list.refresh, 'address')
  const edit = async (address?: DeclaringAddress) => {
    const isFirst = list.value?.user_address.length === 0
    const isSaved = await openDeclaringAddressEditorPage({ params, order: list.value, address })
    if (!isSaved || !isFirst) return
    // A user who had no address chooses the one that they have just added.
    await list.refresh()
    const [first] = list.value?.user_address ?? []
    if (first) await choose(first)
  }
  const choose = async (address: DeclaringAddress) => {
    const code = await explainRefusal(() => orderChooseDeclaringAddress({ ...params, user_address_id: address.id }))
    if (code === addressIsFixed) return close()
    if (code !== undefined) return
    close(address)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="收货地址管理" background="bg-butter" />
      <QueryView query={list} sample={sample}>
        {({ user_address, ...order }) => (
          <>
            {user_address.length > 0 && <OrderAddress order={order} />}
            <AddressesView addresses={user_address} onAdd={() => edit()}>
              {(address) => (
                <AddressRow
                  key={address.id}
                  address={address}
                  mark={address.is_match && <Match />}
                  refresh={list.refresh}
                  onEdit={() => edit(address)}
                  onChoose={() => choose(address)}
                />
              )}
            </AddressesView>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const Match = () => (
  <CircleCheck size={22} className="mr-4 shrink-0 fill-ink text-white" strokeWidth={2} role="img" aria-label="当前使用" />
)
