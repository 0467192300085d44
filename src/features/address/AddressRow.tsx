import { CircleCheck, SquarePen, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { addressDisplayLine, type ShippingAddress, userDelAddress, userSetDefaultAddress } from '~/api/account/address'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, tryWithLoading } from '~/ui/feedback/feedback'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { rowLine } from '~/ui/layout/rows/Rows'
import { SwipeRow } from '~/ui/list/SwipeRow'
import { Tag } from '~/ui/text/tags/Tag'

interface AddressRowProps {
  address: ShippingAddress
  mark?: ReactNode
  refresh: () => Promise<unknown>
  onEdit: () => unknown
  onChoose?: () => unknown
}

export function AddressRow({ address, mark, refresh, onEdit, onChoose }: AddressRowProps) {
  const { id: address_id, consignee, mobile, is_default } = address
  // The list also reloads after a refusal, since the address may have been changed in another window.
  const makeDefault = async () => {
    if (await tryWithLoading(() => userSetDefaultAddress({ address_id }).finally(refresh))) announce('已设为默认')
  }
  const remove = async () => {
    if (!(await showConfirmDialog({ title: '提示', content: '确定要删除地址吗？', isFinal: true }))) return
    if (await tryWithLoading(() => userDelAddress({ address_id }).finally(refresh))) announce('已删除')
  }
  const actions = [
    { label: '设为默认', Icon: CircleCheck, onClick: makeDefault },
    { label: '删除', Icon: Trash2, danger: true, onClick: remove },
  ]
  return (
    <li className={`${onChoose ? 'wakes' : ''} ${rowLine}`}>
      <SwipeRow actions={is_default === 1 ? actions.slice(1) : actions}>
        <Tappable className="flex items-center gap-6 py-14 pl-15 tapped:bg-mist" onClick={onChoose}>
          {mark}
          <div className="min-w-0 flex-1">
            <h2 className="flex flex-wrap items-center gap-x-8 gap-y-2">
              <TappableLabel isTappable={Boolean(onChoose)} className="font-semibold text-16">
                {consignee}
              </TappableLabel>
              <span className="text-14 tabular-nums">{mobile}</span>
              {is_default > 0 && <Tag>默认</Tag>}
            </h2>
            <p className="mt-4 text-pretty text-14 text-slate leading-20">{addressDisplayLine(address)}</p>
          </div>
          <button
            className="grid size-48 shrink-0 place-items-center active:opacity-50"
            aria-label={`修改${consignee}的地址`}
            onClick={() => onEdit()}
          >
            <SquarePen size={18} strokeWidth={1.75} />
          </button>
        </Tappable>
      </SwipeRow>
    </li>
  )
}
