import { createContext, useContext } from 'react'

export const Changed = createContext(() => {})

/** Wraps what changes a setting: most of them are plain values, so the page is drawn anew, at once and when all is done. */
export function useChange() {
  const changed = useContext(Changed)
  return <Asked extends unknown[]>(act: (...asked: Asked) => unknown) =>
    async (...asked: Asked) => {
      const acting = act(...asked)
      changed()
      await acting
      changed()
    }
}
