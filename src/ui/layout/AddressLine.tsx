import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import { ChevronRight } from 'lucide-react'
import { addressDisplayLine, type ShippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'

export interface AddressLineProps {
  address: ShippingAddress
  withCountry?: boolean
  /** The text of a button that changes the address. Without it, a tap anywhere on the line does. */
  changeText?: string
  onChange?: () => unknown
}

export const AddressLine = ({ address, withCountry, changeText, onChange }: AddressLineProps) => {
  const leads = Boolean(onChange) && !changeText
  return (
    <Tappable
      className="flex flex-wrap items-center justify-end gap-10 px-15 py-12 tapped:opacity-60"
      onClick={leads ? onChange : undefined}
    >
      <img src={home} alt="" className="size-36 shrink-0 rounded-full bg-mist p-5" />
      <div className="min-w-[9em] flex-1">
        <TappableLabel isTappable={leads} className="block font-semibold text-16 tabular-nums leading-20">
          {address.consignee} {address.mobile}
        </TappableLabel>
        <p className="mt-2 text-12 text-slate leading-17">
          {withCountry && address.country_name}
          {addressDisplayLine(address)}
        </p>
      </div>
      {changeText && (
        <Button variant="outline" size="small" onClick={onChange}>
          {changeText}
        </Button>
      )}
      {leads && <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />}
    </Tappable>
  )
}
