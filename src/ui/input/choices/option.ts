import type { ReactNode } from 'react'

/** One of several options in a strip, a tab bar or a wheel. */
export interface Option<Value> {
  value: Value
  label: ReactNode
}

/** Returns the chosen values after a tap on one of them: it is added or removed. In a single choice, it replaces the old one. */
export const toggled = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) ? chosen.filter((other) => other !== one) : [...(isSingle ? [] : chosen), one]

/** Whether an option is chosen. In a single choice, an option without a value, such as "全部", is chosen if nothing else is. */
export const isChosen = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) || (isSingle && one === '' && !chosen.length)

/** The props that all components for choosing one option share. */
export interface ChoiceProps<Value> {
  options: Option<Value>[]
  /** If it is missing, no option is chosen. */
  value?: Value
  onChange: (value: Value) => void
  /** The name of the choice for screen readers. */
  name?: string
}
