import { type ReactNode, useState } from 'react'
import type { StateAction } from './EmptyStateView'
import { FailureView } from './FailureView'

interface PendingProps {
  /** Why it could not be loaded, if so. */
  failure: string
  onRetry: () => unknown
  /** Where to go once the back end has refused. */
  instead?: StateAction
  /** Its skeleton. */
  children: ReactNode
}

/** Stands for what isn't there yet: its skeleton, or why it is missing. The failure stays while it is tried again. */
export function Pending({ failure, onRetry, instead, children }: PendingProps) {
  const [tried, setTried] = useState('')
  const retry = async () => {
    setTried(failure)
    try {
      await onRetry()
    } finally {
      setTried('')
    }
  }
  return failure || tried ? <FailureView message={failure || tried} onRetry={retry} instead={instead} /> : children
}
