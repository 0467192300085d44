import { openOrderDetailPage } from '~/features/orders/openers'
import { Button } from '~/ui/input/Button'
import { FailureView } from '~/ui/state/FailureView'

interface NoFreightProps {
  order_sn: string
  pricing: { failure: string; refresh: () => unknown }
}

/** Says why the way home of an order can't be priced, and leads to the order, which may have left already. */
export const NoFreight = ({ order_sn, pricing }: NoFreightProps) => (
  <FailureView message={pricing.failure} onRetry={pricing.refresh}>
    <Button look="secondary" className="mt-12 min-w-172" onClick={() => openOrderDetailPage({ order_sn })}>
      查看订单
    </Button>
  </FailureView>
)
