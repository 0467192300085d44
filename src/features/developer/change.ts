import { createContext, useContext } from 'react'

export const Changed = createContext(() => {})

/** Wraps what changes a setting: most of them are plain values, so the page is drawn anew afterwards. */
export function useChange() {
  const changed = useContext(Changed)
  return <Asked extends unknown[]>(act: (...asked: Asked) => unknown) =>
    async (...asked: Asked) => {
      await act(...asked)
      changed()
    }
}
