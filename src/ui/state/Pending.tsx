import { type ReactNode, useState } from 'react'
import type { StateAction } from './EmptyStateView'
import { FailureView } from './FailureView'
import { RetryLine } from './RetryLine'

export interface PendingProps {
  /** Why the content could not be loaded; empty if it is still loading. */
  failure: string
  onRetry: () => unknown
  /** Where the user can go if the back end has refused. */
  instead?: StateAction
  /** The content is only a part of the page, so a failure shows as one line instead of a drawing. */
  isPart?: boolean
  /** The skeleton of the content. */
  children: ReactNode
}

/**
 * Stands in for content that isn't there yet: its skeleton, or why it could not be loaded. That reason stays
 * while the content is loaded again.
 */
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
