import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

/** With `inPayment`, no button leads the user away from the payment. */
export const NoCoupons = ({ inPayment }: { inPayment?: boolean }) => (
  <EmptyStateView picture="error_empty_coupon" text="没有可用的优惠券~" action={inPayment ? undefined : goShopping} />
)
