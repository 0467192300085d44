import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { openSplitOrderTaskPage } from '../openers'

/** The user may have followed an old link, or paid in another window. */
export const AlreadySplit = ({ order_sn }: { order_sn: string }) => (
  <EmptyStateView
    picture="error_empty_order"
    text="拆单申请已提交"
    action={{ text: '查看拆单任务', act: () => openSplitOrderTaskPage({ order_sn }) }}
  />
)
