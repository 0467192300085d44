import type { ReactNode } from 'react'
import { Tappable } from '~/ui/input/Tappable'
import { TickBox } from './TickBox'
import type { Ticking } from './Ticks'

interface TickRowProps<Item> {
  of: Ticking<Item>
  item: Item
  ariaLabel: string
  isChoosing?: boolean
  children: ReactNode
}

/** While `isChoosing`, a tap anywhere ticks the row, and its own buttons and links do nothing. */
export const TickRow = <Item,>({ of, item, ariaLabel, isChoosing = true, children }: TickRowProps<Item>) => (
  <Tappable
    className={`flex items-center ${isChoosing ? 'pl-15' : ''}`}
    onClick={isChoosing ? () => of.tick([item], !of.isTicked(item)) : undefined}
  >
    {isChoosing && <TickBox of={of} items={[item]} ariaLabel={ariaLabel} />}
    <div className="min-w-0 flex-1" inert={isChoosing}>
      {children}
    </div>
  </Tappable>
)
