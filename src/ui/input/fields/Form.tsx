import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useLayer } from '~/navigation/LayersView'
import { mayLose } from '~/ui/feedback/questions/mayLose'

/** The fields that say something else than at first. */
const Written = createContext<Set<string> | undefined>(undefined)

/** Around the fields of a page: whoever has written something there is asked before the page closes without it. */
export function Form({ children }: { children: ReactNode }) {
  const layer = useLayer()
  const [written] = useState(() => new Set<string>())
  useEffect(() => {
    if (layer) layer.mayGoBack = mayLose(() => written.size > 0)
  }, [layer, written])
  return <Written value={written}>{children}</Written>
}

/** Tells the form around a field what the field says. */
export function useWritten(id: string, text = '') {
  const written = useContext(Written)
  const [first] = useState(text)
  useEffect(() => {
    if (text === first) written?.delete(id)
    else written?.add(id)
  }, [written, id, text, first])
}
