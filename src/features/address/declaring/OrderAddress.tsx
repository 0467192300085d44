import { regionText } from '~/api/account/address'
import type { DeclaringAddresses } from '~/api/account/declaringAddress'

interface OrderAddressProps {
  order: Pick<DeclaringAddresses, 'declare_info' | 'order_address'>
}

export const OrderAddress = ({ order: { declare_info, order_address } }: OrderAddressProps) => (
  <section className="bg-butter px-15 pt-4 pb-15 text-13 leading-20">
    {order_address && (
      <div className="rounded-12 bg-white p-12">
        <b className="block font-semibold text-16 tabular-nums">
          {order_address.consignee} {order_address.mobile}
        </b>
        <p className="mt-2 text-pretty text-slate">
          {regionText(order_address.province, order_address.city, order_address.district)}
          {order_address.address}
        </p>
      </div>
    )}
    {declare_info?.tips_msg && <p className="mt-9 text-pretty">{declare_info.tips_msg}</p>}
  </section>
)
