import { EmptyStateView, type StateAction } from '~/ui/state/EmptyStateView'

export const NoCards = ({ action }: { action: StateAction }) => (
  <EmptyStateView picture="assets/error/error_empty_order.png" text="活动还在准备中" action={action} />
)
