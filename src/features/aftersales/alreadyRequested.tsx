import { isRefused } from '~/api/client/request'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { OrderHold } from '~/api/orders/status'
import { openOrderAction } from '~/features/orders/openers'
import { EmptyStateView } from '~/ui/state/EmptyStateView'

/**
 * Runs `ask`. If the back end refuses because the order's `status` is `work`, returns `null`: the user has requested the service
 * already, such as in another window.
 */
export const nullIfRequested = <T,>(order_sn: string, work: OrderHold, ask: () => Promise<T>) =>
  ask().catch(async (error) => {
    const order = isRefused(error) ? await orderGetDetailV2({ order_sn }).catch(() => undefined) : undefined
    if (order?.status !== work) throw error
    return null
  })

export const AlreadySubmitted = ({ text, order_sn }: { text: string; order_sn: string }) => (
  <EmptyStateView picture="error_empty_order" text={text} action={openOrderAction(order_sn)} />
)
