import { observer } from 'mobx-react-lite'
import { splitGetDetail } from '~/api/aftersales/split'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { PackageCard } from './PackageCard'
import { sampleSplit } from './sampleSplit'

/** Each package becomes an order of its own. */
export default observer(function SplitOrderTaskPage({ order_sn }: LayerProps<OrderArgs>) {
  const packages = usePageState(() => new Query(async () => (await splitGetDetail({ order_sn })).bound_packages, 'order'))
  return (
    <Page background="bg-ground">
      <TitleBar title="拆单任务" />
      <QueryView query={packages} fallbackAction={openOrderAction(order_sn)} sample={sampleSplit.bound_packages}>
        {(packages) =>
          packages.length ? (
            packages.map((parcel) => <PackageCard key={parcel.package_id} parcel={parcel} hint={parcel.sub_order_sn} />)
          ) : (
            <EmptyStateView text="这个订单没有拆单任务" action={openOrderAction(order_sn)} />
          )
        }
      </QueryView>
    </Page>
  )
})
