import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { requestFailed } from '~/api/client/http'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { EmptyStateView, type StateAction } from './EmptyStateView'
import { useRetry } from './hooks/useReconnected'

/** Whether a message is the app's own, about a request without a readable response. It only helps developers. */
export const isTechnical = (message: string) => message.startsWith(requestFailed)

interface FailureViewProps {
  /** The error message. One from the back end is the main text. A technical one is in small letters at the bottom. */
  message?: string
  onRetry: () => unknown
  /** Where to go after a refusal, since another try would probably fail, too. */
  fallbackAction?: StateAction
  children?: ReactNode
}

/** Also reloads by itself once the back end is reachable. */
export const FailureView = observer(function FailureView({ message = '', onRetry, fallbackAction, children }: FailureViewProps) {
  const technical = isTechnical(message)
  const { retry, isTrying } = useRetry(onRetry, technical)
  const isRefusal = message !== '' && !technical
  const retryAction = { text: isRefusal ? '重新加载' : '点击搜救', act: retry, busy: isTrying }
  const alternative = isRefusal ? fallbackAction : undefined
  return (
    <EmptyStateView
      picture={alternative ? 'gone' : 'error_tip_network'}
      overlay={!alternative && <Helicopter isComing={isTrying} />}
      text={isRefusal ? message : 'Oops…网络失联了'}
      isAlert={!isTrying}
      action={alternative ?? retryAction}
      detail={technical && message}
    >
      {alternative && (
        <Button variant="secondary" className="mt-12 min-w-172" onClick={retryAction.act} busy={retryAction.busy}>
          {retryAction.text}
        </Button>
      )}
      {children}
    </EmptyStateView>
  )
})

const Helicopter = ({ isComing }: { isComing: boolean }) => (
  <Art
    name="rescue"
    className={`absolute top-0 right-6 size-64 transition duration-700 ease-out motion-reduce:transition-none ${isComing ? '' : '-translate-y-20 translate-x-90 opacity-0'}`}
  />
)
