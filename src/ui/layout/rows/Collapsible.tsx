import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactElement, type ReactNode, useState } from 'react'
import { LongRows } from '~/ui/list/rows/LongRows'

export interface CollapsibleProps<Item> {
  items: Item[]
  /** The number of visible items while the section is collapsed. */
  visibleCount: number
  /** The unit of the number on the button: 展开(共8件). Without it, the button has no number. */
  unit?: string
  openText?: string
  closeText?: string
  /** Once expanded, the section can't be collapsed again. */
  staysOpen?: boolean
  state?: [isOpen: boolean, setIsOpen: (isOpen: boolean) => void]
  /** Renders an item, with a `key`. */
  children: (item: Item, index: number) => ReactElement
}

export const Collapsible = observer(function Collapsible<Item>(props: CollapsibleProps<Item>) {
  const { items, visibleCount, unit, openText = '展开', closeText = '收起', staysOpen, children } = props
  const ownState = useState(false)
  const [isOpen, setIsOpen] = props.state ?? ownState
  return (
    <>
      <LongRows rows={(isOpen ? items : items.slice(0, visibleCount)).map(children)} />
      {items.length > visibleCount && !(isOpen && staysOpen) && (
        <ExpandButton isOpen={isOpen} onChange={setIsOpen}>
          {isOpen ? closeText : openText}
          {unit && `(共${items.length}${unit})`}
        </ExpandButton>
      )}
    </>
  )
})

interface ExpandButtonProps {
  isOpen: boolean
  onChange: (isOpen: boolean) => void
  children?: ReactNode
}

export const ExpandButton = ({ isOpen, onChange, children = isOpen ? '收起' : '展开' }: ExpandButtonProps) => (
  <button
    className="mx-auto flex h-40 shrink-0 items-center gap-4 px-15 text-13 text-slate active:opacity-50"
    aria-expanded={isOpen}
    onClick={() => onChange(!isOpen)}
  >
    {children}
    <ChevronDown size={14} className={`transition-transform ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
  </button>
)
