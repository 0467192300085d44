import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** The way to more orders, for who has searched them or looks behind a tab. Left out where there are none at all. */
  more?: { text: string; act: () => unknown }
  /** What such a list says. */
  noneHere?: string
}

/** Says that there are no orders, or none of those that were asked for. */
export const NoOrders = ({ more, noneHere = '没有找到相关订单' }: NoOrdersProps) => (
  <EmptyStateView
    picture="assets/error/error_empty_order.png"
    text={more ? noneHere : '啊哦，你还没有订单~'}
    action={more ?? goShopping}
  />
)
