import type { ReactNode } from 'react'
import { drawingOf } from '~/ui/art/library'
import { EmptyStateView } from './EmptyStateView'
import { useReconnected } from './useReconnected'

const picture = 'assets/error/error_tip_network.png'
/** Without a network it could not be fetched any more, so it is soon after the start. */
if (globalThis.window) setTimeout(drawingOf, 5000, picture)

interface FailureViewProps {
  /** What went wrong, as the user should read it. */
  message?: string
  onRetry: () => unknown
  /** What else belongs under the button. */
  children?: ReactNode
  className?: string
}

/** Stands in for a page or list that could not be loaded. Offers to try again, and does so itself when the back end is back. */
export function FailureView({ message, onRetry, ...rest }: FailureViewProps) {
  useReconnected(onRetry)
  return (
    <EmptyStateView
      picture={picture}
      text={message || 'Oops…网络失联了'}
      action={{ text: message ? '重新加载' : '点击搜救', act: onRetry }}
      {...rest}
    />
  )
}
