import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactElement, type ReactNode, useState } from 'react'
import { LongRows } from '~/ui/list/rows/LongRows'

export interface FoldProps<Item> {
  items: Item[]
  /** How many items show while the section is folded. */
  shown: number
  /** The word in which the items are counted: 展开(共8件). Without it, the button doesn't say how many there are. */
  unit?: string
  /** The words on the button, if they aren't 展开 and 收起. */
  openText?: string
  closeText?: string
  /** Once unfolded, the section can't be folded again. */
  staysOpen?: boolean
  /** Whether the section is unfolded, and a function that changes it: for a page that remembers this. */
  fold?: [isOpen: boolean, setIsOpen: (isOpen: boolean) => void]
  /** Draws an item, with a `key`. */
  children: (item: Item, place: number) => ReactElement
}

/** The first items of a long section, and a button under them that shows the rest. */
export const Collapsible = observer(function Collapsible<Item>(props: FoldProps<Item>) {
  const { items, shown, unit, openText = '展开', closeText = '收起', staysOpen, children } = props
  const own = useState(false)
  const [isOpen, setIsOpen] = props.fold ?? own
  return (
    <>
      <LongRows rows={(isOpen ? items : items.slice(0, shown)).map(children)} />
      {items.length > shown && !(isOpen && staysOpen) && (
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

/** The button that unfolds a section and folds it again. The section itself does the folding. */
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
