import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLongPress } from '~/ui/input/useLongPress'
import { SwipeRow } from './SwipeRow'

/** A long press on one of these controls doesn't remove the row. */
const heldControl = 'button:active:not([data-tappable-label]), input:active'

interface RemovableRowProps {
  /** Asks the user, then removes the item. */
  onRemove: () => unknown
  canSwipe?: boolean
  className?: string
  children: ReactNode
}

export function RemovableRow({ onRemove, canSwipe = true, className = '', children }: RemovableRowProps) {
  const hold = useLongPress((isRightClick) => {
    const isOnRow = !isRightClick && !document.querySelector(heldControl)
    if (isOnRow) onRemove()
    return isOnRow
  })
  return (
    <div className={`relative overflow-clip bg-white ${className}`} {...hold}>
      <SwipeRow actions={canSwipe ? [{ label: '删除', Icon: Trash2, danger: true, onClick: onRemove }] : []}>{children}</SwipeRow>
    </div>
  )
}
