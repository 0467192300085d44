import { orderGetDetailV2 } from '~/api/orders/operations'
import { isRefused } from '~/api/road/request'
import { toOrder } from '~/features/orders/toOrder'
import { EmptyStateView } from '~/ui/state/EmptyStateView'

/**
 * Asks what the warehouse can do for an order. Answers `null` while it is doing that already: another window may have paid for it, or the
 * balance, whose answer was lost. `work` is the `status` that the order has then.
 */
export const orUnderWay = <T,>(order_sn: string, work: string, ask: () => Promise<T>) =>
  ask().catch(async (error) => {
    const order = isRefused(error) ? await orderGetDetailV2({ order_sn }).catch(() => undefined) : undefined
    if (order?.status !== work) throw error
    return null
  })

/** In place of a form that has been handed in. */
export const HandedIn = ({ text, order_sn }: { text: string; order_sn: string }) => (
  <EmptyStateView picture="assets/error/error_empty_order.png" text={text} action={toOrder(order_sn)} />
)
