import { observer } from 'mobx-react-lite'
import { valueAddServiceGetOrderValueAddServiceList, type WarehouseService } from '~/api/orders/operations'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { Opened } from '~/navigation/opener'
import { showToastMessage } from '~/ui/feedback/feedback'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Loaded } from '~/ui/state/Loaded'
import { LoadedView } from '~/ui/state/LoadedView'
import { Bones, noPicture } from '~/ui/state/skeletons'
import type { OrderArgs } from '../openers'

/** The services that the warehouse can do for an order. A tap on one that isn't possible says why. */
export default observer(function ValueAddServiceChooserSheet({ order_sn, close }: Opened<OrderArgs>) {
  const services = usePageState(() => new Loaded(() => valueAddServiceGetOrderValueAddServiceList({ order_sn }), 'order'))
  const choose = ({ can_select, error_tips, action }: WarehouseService) => {
    if (!can_select) return showToastMessage(error_tips)
    close()
    if (action) void openActionLink(action)
  }
  return (
    <>
      <SheetTitleBar title="选择增值服务" onClose={close} />
      <div className="flex min-h-230 flex-col overflow-y-auto px-15 pb-15">
        <LoadedView of={services} skeleton={<Skeleton />}>
          {(offered) =>
            offered.length ? <Tiles services={offered} onChoose={choose} /> : <EmptyStateView text="暂无可选的增值服务" />
          }
        </LoadedView>
      </div>
    </>
  )
})

interface TilesProps {
  services: WarehouseService[]
  onChoose: (service: WarehouseService) => unknown
}

const Tiles = ({ services, onChoose }: TilesProps) => (
  <ul className="grid grid-cols-2 gap-9">
    {services.map((service) => {
      const canSelect = service.can_select
      return (
        <li key={service.title}>
          <button
            className={`flex min-h-64 w-full items-center gap-8 rounded-12 bg-mist py-9 pr-9 pl-12 text-left font-medium text-14 leading-19 active:opacity-60 ${canSelect ? '' : 'text-slate'}`}
            onClick={() => onChoose(service)}
          >
            <span className="min-w-0 flex-1 text-balance">{service.title}</span>
            <RetryNetworkImage
              imageUrl={service.icon}
              className={`size-44 shrink-0 object-contain ${canSelect ? '' : 'opacity-40 grayscale'}`}
            />
          </button>
        </li>
      )
    })}
  </ul>
)

const samples = ['服务一', '服务二', '服务三', '服务四', '服务五'].map((title) => ({
  title,
  icon: noPicture,
  can_select: true,
  error_tips: '',
  action: '',
}))

const Skeleton = () => (
  <Bones>
    <Tiles services={samples} onChoose={() => {}} />
  </Bones>
)
