import { observer } from 'mobx-react-lite'
import { splitGetDetail } from '~/api/aftersales/split'
import type { OrderArgs } from '~/features/orders/openers'
import { toOrder } from '~/features/orders/toOrder'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Loaded } from '~/ui/state/Loaded'
import { LoadedView } from '~/ui/state/LoadedView'
import { PackageCard } from './PackageCard'
import { sampleSplit } from './sampleSplit'

/** Shows how far the warehouse is with splitting an order. Each package becomes an order of its own. */
export default observer(function SplitOrderTaskPage({ order_sn }: Opened<OrderArgs>) {
  const packages = usePageState(() => new Loaded(async () => (await splitGetDetail({ order_sn })).bound_packages, 'order'))
  return (
    <Page ground="bg-ground">
      <TitleBar title="拆单任务" />
      <LoadedView of={packages} instead={toOrder(order_sn)} sample={sampleSplit.bound_packages}>
        {(made) =>
          made.length ? (
            made.map((parcel) => <PackageCard key={parcel.package_id} parcel={parcel} hint={parcel.sub_order_sn} />)
          ) : (
            <EmptyStateView text="这个订单没有拆单任务" />
          )
        }
      </LoadedView>
    </Page>
  )
})
