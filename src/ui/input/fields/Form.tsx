import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useLayer } from '~/navigation/LayersView'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'

const ChangedFields = createContext<Set<string> | undefined>(undefined)

export function Form({ children }: { children: ReactNode }) {
  const layer = useLayer()
  const [changed] = useState(() => new Set<string>())
  useEffect(() => {
    if (layer) layer.beforeClose = unsavedChangesGuard(() => changed.size > 0)
  }, [layer, changed])
  return <ChangedFields value={changed}>{children}</ChangedFields>
}

export function useDirty(id: string, text = '') {
  const changed = useContext(ChangedFields)
  const [first] = useState(text)
  useEffect(() => {
    if (text === first) changed?.delete(id)
    else changed?.add(id)
  }, [changed, id, text, first])
}
