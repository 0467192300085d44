import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useLayer } from '~/navigation/LayersView'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'

/** The ids of the fields that the user has changed. */
const Written = createContext<Set<string> | undefined>(undefined)

/** If the user has changed a field, asks before the page closes. */
export function Form({ children }: { children: ReactNode }) {
  const layer = useLayer()
  const [written] = useState(() => new Set<string>())
  useEffect(() => {
    if (layer) layer.mayGoBack = unsavedChangesGuard(() => written.size > 0)
  }, [layer, written])
  return <Written value={written}>{children}</Written>
}

/** Reports to the `Form` whether the user has changed a field. */
export function useDirty(id: string, text = '') {
  const written = useContext(Written)
  const [first] = useState(text)
  useEffect(() => {
    if (text === first) written?.delete(id)
    else written?.add(id)
  }, [written, id, text, first])
}
