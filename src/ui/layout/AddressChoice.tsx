import type { ShippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { AddressLine, type AddressLineProps } from './AddressLine'

interface AddressChoiceProps extends Pick<AddressLineProps, 'changeText'> {
  address?: ShippingAddress
  /** Shown to a user without an address, beside a button with the text `addText`. */
  emptyText?: string
  addText?: string
  onChange: () => unknown
  /** By default, `onChange` does. */
  onAdd?: () => unknown
}

/** An address without a phone number counts as none, since nothing can be sent there. */
export const AddressChoice = ({
  address,
  emptyText = '（￣～￣;）\n您还没有收货地址哦，快去添加吧~',
  addText = '添加收货地址',
  changeText,
  onChange,
  onAdd = onChange,
}: AddressChoiceProps) =>
  address?.mobile ? (
    <AddressLine address={address} changeText={changeText} onChange={onChange} />
  ) : (
    <div className="flex items-center gap-12 px-15 py-12">
      <p className="min-w-0 flex-1 text-balance whitespace-pre-line text-12 text-slate leading-17">{emptyText}</p>
      <Button variant="secondary" size="small" onClick={onAdd}>
        {addText}
      </Button>
    </div>
  )
