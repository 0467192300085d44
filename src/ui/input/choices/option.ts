import type { ReactNode } from 'react'

/** One of several things to choose from, as strips, tabs and wheels show it. */
export interface Option<Value> {
  value: Value
  label: ReactNode
}

/**
 * The values that are chosen after a tap on one of several: it is added to the others, or removed. Where only one can be chosen, it
 * replaces the old one.
 */
export const toggled = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) ? chosen.filter((other) => other !== one) : [...(isSingle ? [] : chosen), one]

/** Whether an option is chosen. Where only one can be, an option without a value, such as "全部", is chosen while nothing else is. */
export const isChosen = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) || (isSingle && one === '' && !chosen.length)

/** The props of all components that let the user choose one of several options. */
export interface ChoiceProps<Value> {
  options: Option<Value>[]
  /** The value of the chosen option. Without it, none shows as chosen. */
  value?: Value
  onChange: (value: Value) => void
  /** What is chosen here, for a screen reader. */
  name?: string
}
