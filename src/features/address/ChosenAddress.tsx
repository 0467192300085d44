import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import { ChevronRight } from 'lucide-react'
import { addressDisplayLine, type ShippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { Section } from '~/ui/layout/Section'

interface ChosenAddressProps {
  address?: ShippingAddress
  /** The user buys for himself: no warehouse keeps the goods until there is an address. */
  isNeededNow?: boolean
  onChange: () => unknown
  /** Where a first address takes another way than a change. */
  onAdd?: () => unknown
}

/** Where an order goes. */
export const ChosenAddress = ({ address, isNeededNow, onChange, onAdd = onChange }: ChosenAddressProps) => (
  <Section className="">
    {address?.mobile ? (
      <button className="flex w-full items-center gap-10 px-15 py-12 text-left active:opacity-60" onClick={() => onChange()}>
        <img src={home} alt="" className="size-36 rounded-full bg-mist p-5" />
        <span className="min-w-0 flex-1">
          <b className="block font-semibold text-16 tabular-nums">
            {address.consignee} {address.mobile}
          </b>
          <span className="mt-2 block text-12 text-slate leading-17">{addressDisplayLine(address)}</span>
        </span>
        <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
      </button>
    ) : (
      <div className="flex items-center gap-12 px-15 py-12">
        <p className="min-w-0 flex-1 text-12 text-slate leading-17">
          {isNeededNow ? '您还没有收货地址哦，快去添加吧~' : '尚未填写地址，可在商品到仓后添加收货地址'}
        </p>
        <Button look="secondary" size="small" onClick={onAdd}>
          {isNeededNow ? '添加收货地址' : '添加地址'}
        </Button>
      </div>
    )}
  </Section>
)
