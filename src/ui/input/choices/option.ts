import type { ReactNode } from 'react'

/** One of several things to choose from, as strips, tabs and wheels show it. */
export interface Option<Value> {
  value: Value
  label: ReactNode
}

/** What is chosen after a tap on one of several: it joins the others, or leaves them. Where only one can be, it takes their place. */
export const flipped = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) ? chosen.filter((other) => other !== one) : [...(isSingle ? [] : chosen), one]

/** Whether an option is chosen. Where only one can be, an option without a value, such as "全部", stands for no choice. */
export const isChosen = <Value>(chosen: readonly Value[], one: Value, isSingle = false) =>
  chosen.includes(one) || (isSingle && one === '' && !chosen.length)

/** What all who let a user choose one option have in common. */
export interface ChoiceProps<Value> {
  options: Option<Value>[]
  /** None shows no option as chosen. */
  value?: Value
  onChange: (value: Value) => void
  /** What is chosen here, for a screen reader. */
  name?: string
}
