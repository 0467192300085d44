import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** After a search, a button that leads to more orders. Without it, one leads to the shops. */
  more?: { text: string; act: () => unknown }
  /** The text for a tab without orders. */
  text?: string
}

/** Says that the user has no orders, or none that fit their search. */
export const NoOrders = ({ more, text = '啊哦，你还没有订单~' }: NoOrdersProps) => (
  <EmptyStateView
    picture="assets/error/error_empty_order.png"
    text={more ? '没有找到相关订单' : text}
    action={more ?? goShopping}
  />
)
