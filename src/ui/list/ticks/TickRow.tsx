import type { ReactNode } from 'react'
import { Tappable } from '~/ui/input/Tappable'
import { TickBox } from './TickBox'
import type { TickState } from './Ticks'

interface TickRowProps<Item> {
  ticks: TickState<Item>
  item: Item
  ariaLabel: string
  isChoosing?: boolean
  children: ReactNode
}

/** While `isChoosing`, a tap anywhere ticks the row, and its own buttons and links do nothing. */
export const TickRow = <Item,>({ ticks, item, ariaLabel, isChoosing = true, children }: TickRowProps<Item>) => (
  <Tappable
    className={`flex items-center ${isChoosing ? 'pl-15' : ''}`}
    onClick={isChoosing ? () => ticks.tick([item], !ticks.isTicked(item)) : undefined}
  >
    {isChoosing && <TickBox ticks={ticks} items={[item]} ariaLabel={ariaLabel} />}
    <div className="min-w-0 flex-1" inert={isChoosing}>
      {children}
    </div>
  </Tappable>
)
