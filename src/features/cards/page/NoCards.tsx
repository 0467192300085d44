import { EmptyStateView, type StateAction } from '~/ui/state/EmptyStateView'

export const NoCards = ({ action }: { action: StateAction }) => (
  <EmptyStateView picture="error_empty_order" text="活动还在准备中" action={action} />
)
