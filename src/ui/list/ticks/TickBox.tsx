import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { CheckBox } from '~/ui/input/CheckBox'
import type { TickState } from './Ticks'

interface TickBoxProps<Item> {
  ticks: TickState<Item>
  items: readonly Item[]
  ariaLabel?: string
  children?: ReactNode
}

/** Only rendered again when its own state changes, even among hundreds. */
export const TickBox = observer(function TickBox<Item>({ ticks, items, ariaLabel, children }: TickBoxProps<Item>) {
  const state = computed(() => {
    const free = items.filter((item) => !ticks.disabledReason?.(item))
    const count = free.filter(ticks.isTicked).length
    return !free.length ? 'fixed' : !count ? 'none' : count === free.length ? 'all' : 'some'
  }).get()
  return (
    <CheckBox
      checked={state === 'all'}
      mixed={state === 'some'}
      disabled={state === 'fixed'}
      onChange={(isTicked) => ticks.tick([...items], isTicked)}
      ariaLabel={ariaLabel}
    >
      {children}
    </CheckBox>
  )
})
