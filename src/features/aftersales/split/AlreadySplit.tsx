import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { openSplitOrderTaskPage } from '../openers'

/** For whoever comes back to an order by an old link, or in a second window, after its making was paid. */
export const AlreadySplit = ({ order_sn }: { order_sn: string }) => (
  <EmptyStateView
    picture="assets/error/error_empty_order.png"
    text="拆单申请已提交"
    action={{ text: '查看拆单任务', act: () => openSplitOrderTaskPage({ order_sn }) }}
  />
)
