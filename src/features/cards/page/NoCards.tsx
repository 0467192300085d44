import { EmptyStateView, type StateAction } from '~/ui/state/EmptyStateView'

/** Stands in for a card page on which the back end has put nothing yet. */
export const NoCards = ({ action }: { action: StateAction }) => (
  <EmptyStateView picture="assets/error/error_empty_order.png" text="活动还在准备中" action={action} />
)
