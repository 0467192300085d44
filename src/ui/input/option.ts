import type { ReactNode } from 'react'

/** One of several things to choose from, as strips, tabs and wheels show it. */
export interface Option<Value> {
  value: Value
  label: ReactNode
  disabled?: boolean
}

/** What all who let a user choose one option have in common. */
export interface ChoiceProps<Value> {
  options: Option<Value>[]
  /** None shows no option as chosen. */
  value?: Value
  onChange: (value: Value) => void
  /** What is chosen here, for a screen reader. */
  name?: string
}
