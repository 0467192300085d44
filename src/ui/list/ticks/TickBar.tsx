import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { BottomBar } from '~/ui/layout/BottomBar'
import { TickBox } from './TickBox'
import type { TickState } from './Ticks'

interface TickBarProps<Item> {
  ticks: TickState<Item>
  items: readonly Item[]
  children: ReactNode
}

export const TickBar = observer(function TickBar<Item>({ ticks, items, children }: TickBarProps<Item>) {
  const count = items.filter(ticks.isTicked).length
  return (
    <BottomBar>
      <div data-section="all" className="flex">
        <TickBox ticks={ticks} items={items}>
          全选
          <output className="block text-12 text-slate tabular-nums empty:hidden">{count > 0 && `已选${count}件`}</output>
        </TickBox>
      </div>
      <div className="ml-auto flex flex-wrap justify-end gap-8">{children}</div>
    </BottomBar>
  )
})
