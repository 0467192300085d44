import { isRefused } from '~/api/client/request'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { OrderHold } from '~/api/orders/status'
import { openOrderAction } from '~/features/orders/openOrderAction'
import { EmptyStateView } from '~/ui/state/EmptyStateView'

/**
 * Asks what the warehouse can do for an order. Returns `null` if it is doing that already: the user may have paid for it in another window,
 * or by a request whose answer was lost. `work` is the order's `status` in that case.
 */
export const nullIfRequested = <T,>(order_sn: string, work: OrderHold, ask: () => Promise<T>) =>
  ask().catch(async (error) => {
    const order = isRefused(error) ? await orderGetDetailV2({ order_sn }).catch(() => undefined) : undefined
    if (order?.status !== work) throw error
    return null
  })

/** Stands in for a form that the user has already sent. */
export const AlreadySubmitted = ({ text, order_sn }: { text: string; order_sn: string }) => (
  <EmptyStateView picture="assets/error/error_empty_order.png" text={text} action={openOrderAction(order_sn)} />
)
