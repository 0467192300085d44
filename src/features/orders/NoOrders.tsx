import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** Only some were asked for, by words or by a tab: the words on the button that shows more, and what that does. */
  more?: { text: string; act: () => unknown }
  /** What to say of that. */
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
