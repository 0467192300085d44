import type { ReactNode } from 'react'

export interface Option<Value> {
  value: Value
  label: ReactNode
}

export const toggled = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) ? chosen.filter((other) => other !== one) : [...(isSingle ? [] : chosen), one]

/** In a single choice, an option without a value, such as "全部", is chosen if nothing else is. */
export const isChosen = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) || (isSingle && one === '' && !chosen.length)

export interface ChoiceProps<Value> {
  options: readonly Option<Value>[]
  value?: Value
  onChange: (value: Value) => void
  ariaLabel?: string
}
