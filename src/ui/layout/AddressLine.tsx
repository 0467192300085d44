import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import { ChevronRight } from 'lucide-react'
import { addressDisplayLine, type ShippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { OwnTap, Tappable } from '~/ui/input/Tappable'

interface AddressLineProps {
  address?: ShippingAddress
  /** The country is told, too. */
  withCountry?: boolean
  /** Says that there is none yet, and how one is added. */
  none?: string
  add?: string
  /** The word of a button that changes it. Without one a tap anywhere on the line does. */
  change?: string
  /** Left out for an address that stays as it is. */
  onChange?: () => unknown
  /** Where a first address takes another way than a change. */
  onAdd?: () => unknown
}

/** Where things go: in the checkout, orders, parcels and prizes. */
export const AddressLine = ({
  address,
  withCountry,
  none = '（￣～￣;）\n您还没有收货地址哦，快去添加吧~',
  add = '添加收货地址',
  change,
  onChange,
  onAdd = onChange,
}: AddressLineProps) => {
  if (!address?.mobile)
    return (
      <div className="flex items-center gap-12 px-15 py-12">
        <p className="min-w-0 flex-1 text-balance whitespace-pre-line text-12 text-slate leading-17">{none}</p>
        {onAdd && (
          <Button look="secondary" size="small" onClick={onAdd}>
            {add}
          </Button>
        )}
      </div>
    )
  const leads = Boolean(onChange) && !change
  return (
    <Tappable
      className="flex flex-wrap items-center justify-end gap-10 px-15 py-12 tapped:opacity-60"
      onClick={leads ? onChange : undefined}
    >
      <img src={home} alt="" className="size-36 shrink-0 rounded-full bg-mist p-5" />
      <div className="min-w-[9em] flex-1">
        <OwnTap when={leads} className="block font-semibold text-16 tabular-nums leading-20">
          {address.consignee} {address.mobile}
        </OwnTap>
        <p className="mt-2 text-12 text-slate leading-17">
          {withCountry && address.country_name}
          {addressDisplayLine(address)}
        </p>
      </div>
      {change && (
        <Button look="outline" size="small" onClick={onChange}>
          {change}
        </Button>
      )}
      {leads && <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />}
    </Tappable>
  )
}
