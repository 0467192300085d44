import { createContext } from 'react'

/** The ids of the words that name a switch, and of those that tell more about it. A `Row` sets them for the switch in it. */
export const SwitchWords = createContext<{ 'aria-labelledby'?: string; 'aria-describedby'?: string }>({})
