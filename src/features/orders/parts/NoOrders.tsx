import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** A button that leads to more orders, after a search or on a tab without any. Left out if the user has no orders at all. */
  more?: { text: string; act: () => unknown }
  /** What the page says if this search or tab has no orders. */
  noneHere?: string
}

/** Says that the user has no orders, or none that fit his search. */
export const NoOrders = ({ more, noneHere = '没有找到相关订单' }: NoOrdersProps) => (
  <EmptyStateView
    picture="assets/error/error_empty_order.png"
    text={more ? noneHere : '啊哦，你还没有订单~'}
    action={more ?? goShopping}
  />
)
