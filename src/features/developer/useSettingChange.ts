import { createContext, useContext } from 'react'

export const ChangeContext = createContext(() => {})

/**
 * Renders the page again when a setting has changed, since most settings are plain values that nothing observes. This happens at
 * once, and when the change is complete.
 */
export function useSettingChange() {
  const changed = useContext(ChangeContext)
  return <Args extends unknown[]>(act: (...args: Args) => unknown) =>
    async (...args: Args) => {
      const acting = act(...args)
      changed()
      await acting
      changed()
    }
}
