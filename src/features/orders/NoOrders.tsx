import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** The user has looked for certain ones: the words on the button that shows more, and what that does. */
  search?: { text: string; act: () => unknown }
}

/** Says that there are no orders, or that none was found. */
export const NoOrders = ({ search }: NoOrdersProps) => (
  <EmptyStateView
    picture="assets/error/error_empty_order.png"
    text={search ? '没有找到相关订单' : '啊哦，你还没有订单~'}
    action={search ?? goShopping}
  />
)
