import type { UserCoupon } from '~/api/rewards/userCoupon'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import type { RenderItem } from '~/ui/list/rows/items'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

interface CouponsProps {
  list: UserCoupon[]
  /** Whether the user is paying. If so, no button leads them away. */
  inPayment?: boolean
  children: RenderItem<UserCoupon>
}

export const Coupons = ({ list, inPayment, children }: CouponsProps) => (
  <Scroller>
    {list.length ? (
      <ItemGrid items={list} renderItem={children} columns={1} gap={0} inset={0} />
    ) : (
      <EmptyStateView picture="error_empty_coupon" text="没有可用的优惠券~" action={inPayment ? undefined : goShopping} />
    )}
  </Scroller>
)
