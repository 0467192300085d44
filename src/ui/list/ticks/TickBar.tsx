import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { BottomBar } from '~/ui/layout/BottomBar'
import { TickBox } from './TickBox'
import type { Ticking } from './Ticks'

interface TickBarProps<Item> {
  of: Ticking<Item>
  items: readonly Item[]
  children: ReactNode
}

export const TickBar = observer(function TickBar<Item>({ of, items, children }: TickBarProps<Item>) {
  const count = items.filter(of.isTicked).length
  return (
    <BottomBar>
      <div data-section="all" className="flex">
        <TickBox of={of} items={items}>
          全选
          <output className="block text-12 text-slate tabular-nums empty:hidden">{count > 0 && `已选${count}件`}</output>
        </TickBox>
      </div>
      <div className="ml-auto flex flex-wrap justify-end gap-8">{children}</div>
    </BottomBar>
  )
})
