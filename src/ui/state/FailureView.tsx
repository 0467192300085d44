import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Art } from '~/ui/art/Art'
import { drawingOf } from '~/ui/art/library'
import { Button } from '~/ui/input/Button'
import { EmptyStateView, type StateAction } from './EmptyStateView'
import { useRetry } from './hooks/useReconnected'

const picture = 'assets/error/error_tip_network.png'
/** Loads the drawing of a failed network soon after the start, while there is a network. */
if (globalThis.window) setTimeout(drawingOf, 5000, picture)

/** Whether a message is one of the app's own about a request without a readable answer. Such a message only helps developers. */
export const isTechnical = (message: string) => message.startsWith('网络请求失败')

interface FailureViewProps {
  /** What went wrong. A sentence of the back end's is shown as it is; a technical message stands in small letters at the foot. */
  message?: string
  onRetry: () => unknown
  /** Where the user can go if the back end has refused, since trying again would most likely fail too. */
  instead?: StateAction
  /** Further content below the button. */
  children?: ReactNode
}

/**
 * Stands in for a page or list that could not be loaded. The user can try again, and the view does so by itself when the back end is back.
 */
export const FailureView = observer(function FailureView({ message = '', onRetry, instead, children }: FailureViewProps) {
  const technical = isTechnical(message)
  const { retry, isTrying } = useRetry(onRetry, technical)
  const isRefusal = message !== '' && !technical
  const again = { text: isRefusal ? '重新加载' : '点击搜救', act: retry, busy: isTrying }
  const way = isRefusal ? instead : undefined
  return (
    <EmptyStateView
      picture={way ? 'assets/error/gone.png' : picture}
      aside={!way && <Helicopter isComing={isTrying} />}
      text={isRefusal ? message : 'Oops…网络失联了'}
      isAlert={!isTrying}
      action={way ?? again}
      detail={technical && message}
    >
      {way && (
        <Button look="secondary" className="mt-12 min-w-172" onClick={again.act} busy={again.busy}>
          {again.text}
        </Button>
      )}
      {children}
    </EmptyStateView>
  )
})

/** The helicopter of the drawing. It flies to the island while the page is loaded again. */
const Helicopter = ({ isComing }: { isComing: boolean }) => (
  <Art
    name="assets/error/rescue.png"
    className={`absolute top-0 right-6 size-64 transition duration-700 ease-out motion-reduce:transition-none ${isComing ? '' : '-translate-y-20 translate-x-90 opacity-0'}`}
  />
)
