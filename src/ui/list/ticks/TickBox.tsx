import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { CheckBox } from '~/ui/input/CheckBox'
import type { Ticking } from './Ticks'

interface TickBoxProps<Item> {
  of: Ticking<Item>
  items: readonly Item[]
  ariaLabel?: string
  children?: ReactNode
}

/** Only rendered again when its own state changes, even among hundreds. */
export const TickBox = observer(function TickBox<Item>({ of, items, ariaLabel, children }: TickBoxProps<Item>) {
  const state = computed(() => {
    const free = items.filter((item) => !of.disabledReason?.(item))
    const count = free.filter(of.isTicked).length
    return !free.length ? 'fixed' : !count ? 'none' : count === free.length ? 'all' : 'some'
  }).get()
  return (
    <CheckBox
      checked={state === 'all'}
      mixed={state === 'some'}
      disabled={state === 'fixed'}
      onChange={(isTicked) => of.tick([...items], isTicked)}
      ariaLabel={ariaLabel}
    >
      {children}
    </CheckBox>
  )
})
