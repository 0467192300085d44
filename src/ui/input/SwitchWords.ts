import { createContext } from 'react'

/** The ids of the texts that name and describe a switch. A `Row` sets them for its switch. */
export const SwitchWords = createContext<{ 'aria-labelledby'?: string; 'aria-describedby'?: string }>({})
