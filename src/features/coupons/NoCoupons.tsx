import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

/** `inPayment` there is something else to do than to look around. */
export const NoCoupons = ({ inPayment }: { inPayment?: boolean }) => (
  <EmptyStateView
    picture="assets/error/error_empty_coupon.png"
    text="没有可用的优惠券~"
    action={inPayment ? undefined : goShopping}
  />
)
