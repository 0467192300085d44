import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLongPress } from '~/ui/input/useLongPress'
import { SwipeRow } from './SwipeRow'

/** A finger that rests on a button or box means that one, not the row. */
const heldControl = 'button:active:not([data-own-tap]), input:active'

interface RemovableRowProps {
  /** Takes it out of the list, once the user has confirmed it. */
  onRemove: () => unknown
  /** `false` while the row is there for something else. */
  canSwipe?: boolean
  className?: string
  children: ReactNode
}

/** A row that leaves its list after a swipe, or when a finger rests on it. */
export function RemovableRow({ onRemove, canSwipe = true, className = '', children }: RemovableRowProps) {
  const hold = useLongPress(() => {
    const isOnRow = !document.querySelector(heldControl)
    if (isOnRow) onRemove()
    return isOnRow
  })
  return (
    <div className={`relative overflow-clip bg-white ${className}`} {...hold}>
      <SwipeRow actions={canSwipe ? [{ label: '删除', Icon: Trash2, danger: true, onClick: onRemove }] : []}>{children}</SwipeRow>
    </div>
  )
}
