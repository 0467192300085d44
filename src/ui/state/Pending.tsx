import { type ReactNode, useState } from 'react'
import { FailureView } from './FailureView'

interface PendingProps {
  /** Why it could not be loaded, if so. */
  failure: string
  onRetry: () => unknown
  /** Its skeleton. */
  children: ReactNode
}

/** Stands for what isn't there yet: its skeleton, or why it is missing. The failure stays while it is tried again. */
export function Pending({ failure, onRetry, children }: PendingProps) {
  const [tried, setTried] = useState('')
  const retry = async () => {
    setTried(failure)
    try {
      await onRetry()
    } finally {
      setTried('')
    }
  }
  return failure || tried ? <FailureView message={failure || tried} onRetry={retry} /> : children
}
