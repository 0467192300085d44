import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { BottomBar } from '~/ui/layout/BottomBar'
import { TickBox } from './TickBox'
import type { Ticking } from './Ticks'

interface TickBarProps<Item> {
  of: Ticking<Item>
  items: readonly Item[]
  /** Buttons for what the user can do with the ticked items. */
  children: ReactNode
}

/** A bar below a list with ticks: it ticks all items, shows how many are ticked, and contains the buttons for them. */
export const TickBar = observer(function TickBar<Item>({ of, items, children }: TickBarProps<Item>) {
  const count = items.filter(of.isTicked).length
  return (
    <BottomBar>
      <TickBox of={of} items={items}>
        全选
        <output className="block text-12 text-slate tabular-nums empty:hidden">{count > 0 && `已选${count}件`}</output>
      </TickBox>
      <div className="ml-auto flex flex-wrap justify-end gap-8">{children}</div>
    </BottomBar>
  )
})
