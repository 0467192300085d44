import { observer } from 'mobx-react-lite'
import { valueAddServiceGetOrderValueAddServiceList, type WarehouseService } from '~/api/aftersales/services'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { showToastMessage } from '~/ui/feedback/feedback'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import type { OrderArgs } from '../openers'

export default observer(function ValueAddServiceChooserSheet({ order_sn, close }: LayerProps<OrderArgs>) {
  const services = usePageState(() => new Query(() => valueAddServiceGetOrderValueAddServiceList({ order_sn }), 'order'))
  const choose = ({ can_select, error_tips, action }: WarehouseService) => {
    if (!can_select) return showToastMessage(error_tips)
    close()
    if (action) void openActionLink(action)
  }
  return (
    <>
      <SheetTitleBar title="选择增值服务" onClose={close} />
      <div className="flex min-h-230 flex-col overflow-y-auto px-15 pb-15">
        <QueryView query={services} skeleton={<PageSkeleton />}>
          {(services) =>
            services.length ? <Tiles services={services} onChoose={choose} /> : <EmptyStateView text="暂无可选的增值服务" />
          }
        </QueryView>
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
    {services.map((service) => (
      <li key={service.title}>
        <button
          className={`flex min-h-64 w-full items-center gap-8 rounded-12 bg-mist py-9 pr-9 pl-12 text-left font-medium text-14 leading-19 active:opacity-60 ${service.can_select ? '' : 'text-slate'}`}
          onClick={() => onChoose(service)}
        >
          <span className="min-w-0 flex-1 text-balance">{service.title}</span>
          <RetryNetworkImage
            imageUrl={service.icon}
            className={`size-44 shrink-0 object-contain ${service.can_select ? '' : 'opacity-40 grayscale'}`}
          />
        </button>
      </li>
    ))}
  </ul>
)

const samples = ['服务一', '服务二', '服务三', '服务四', '服务五'].map((title) => ({
  title,
  icon: blankPicture,
  can_select: true,
  error_tips: '',
  action: '',
}))

const PageSkeleton = () => (
  <Skeleton>
    <Tiles services={samples} onChoose={() => {}} />
  </Skeleton>
)
