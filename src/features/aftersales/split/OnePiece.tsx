import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { openSplitOrderApplyPage } from '../openers'

/** For whoever wants an order of a single piece dealt out by a link. Parts can still be taken from that piece. */
export const OnePiece = ({ order_sn }: { order_sn: string }) => (
  <EmptyStateView
    text="只有1件商品，无法平均拆单"
    hint="可以把商品的一部分拆成单独的包裹"
    action={{ text: '拆分单件商品', act: () => openSplitOrderApplyPage({ order_sn }) }}
  />
)
