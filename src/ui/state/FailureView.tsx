import type { ReactNode } from 'react'
import { EmptyStateView } from './EmptyStateView'

interface FailureViewProps {
  /** What went wrong, as the user should read it. */
  message?: string
  onRetry: () => unknown
  /** What else belongs under the button. */
  children?: ReactNode
  className?: string
}

/** Stands in for a page or list that could not be loaded, and offers to try again. */
export const FailureView = ({ message, onRetry, ...rest }: FailureViewProps) => (
  <EmptyStateView
    picture="assets/error/error_tip_network.png"
    text={message || 'Oops…网络失联了'}
    action={{ text: message ? '重新加载' : '点击搜救', act: onRetry }}
    {...rest}
  />
)
