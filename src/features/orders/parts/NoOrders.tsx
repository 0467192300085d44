import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface NoOrdersProps {
  /** After a search, a button that leads to more orders. Without it, one leads to the shops. */
  more?: { text: string; act: () => unknown }
  text?: string
}

export const NoOrders = ({ more, text = '啊哦，你还没有订单~' }: NoOrdersProps) => (
  <EmptyStateView picture="error_empty_order" text={more ? '没有找到相关订单' : text} action={more ?? goShopping} />
)
