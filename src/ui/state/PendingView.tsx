import { type ReactNode, useState } from 'react'
import type { StateAction } from './EmptyStateView'
import { FailureView } from './FailureView'
import { RetryLine } from './RetryLine'

export interface PendingViewProps {
  /** Empty while the content is loading. */
  failure: string
  onRetry: () => unknown
  /** Where to go after a refusal. */
  fallbackAction?: StateAction
  /** For a part of a page: a failure is one line instead of a drawing. */
  isPart?: boolean
  children: ReactNode
}

/** The failure stays visible during a retry. */
export function PendingView({ failure, onRetry, fallbackAction, isPart, children }: PendingViewProps) {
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
    <FailureView message={message} onRetry={retry} fallbackAction={fallbackAction} />
  )
}
