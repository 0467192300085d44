import { type ReactNode, useState } from 'react'
import type { StateAction } from './EmptyStateView'
import { FailureView } from './FailureView'
import { RetryLine } from './RetryLine'

export interface PendingProps {
  /** Why it could not be loaded, if so. */
  failure: string
  onRetry: () => unknown
  /** Where to go once the back end has refused. */
  instead?: StateAction
  /** Stands for a part of the page, so that a failure shows as a line instead of a drawing. */
  isPart?: boolean
  /** Its skeleton. */
  children: ReactNode
}

/** Stands for what isn't there yet: its skeleton, or why it is missing. The failure stays while it is tried again. */
export function Pending({ failure, onRetry, instead, isPart, children }: PendingProps) {
  const [tried, setTried] = useState('')
  const retry = async () => {
    setTried(failure)
    try {
      await onRetry()
    } finally {
      setTried('')
    }
  }
  const message = failure || tried
  if (!message) return children
  return isPart ? (
    <RetryLine message={message} onRetry={retry} />
  ) : (
    <FailureView message={message} onRetry={retry} instead={instead} />
  )
}
