import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { isTechnical } from './FailureView'
import { useRetry } from './hooks/useReconnected'

interface RetryLineProps {
  onRetry: () => unknown
  message?: string
  className?: string
}

/** Also reloads by itself once the back end is reachable. */
export const RetryLine = observer(function RetryLine({ onRetry, message, className = 'mx-auto min-h-60 px-15' }: RetryLineProps) {
  const isRefusal = message && !isTechnical(message)
  const { retry, isTrying } = useRetry(onRetry, Boolean(message) && !isRefusal)
  return (
    <button
      className={`relative flex items-center gap-10 text-left text-13 text-slate active:opacity-60 ${className}`}
      onClick={retry}
    >
      {isRefusal ? message : '加载失败'}
      <span className="flex h-32 shrink-0 items-center gap-6 rounded-full bg-white px-15 font-medium text-ink shadow-soft">
        <RotateCw size={14} className={isTrying ? 'animate-spin' : ''} aria-hidden />
        点击重试
      </span>
    </button>
  )
})
