import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef, useState } from 'react'
import { Art } from '~/ui/art/Art'
import { drawingOf } from '~/ui/art/library'
import { Button } from '~/ui/input/Button'
import { EmptyStateView, type StateAction } from './EmptyStateView'
import { useRetry } from './moments/useReconnected'

const picture = 'assets/error/error_tip_network.png'
/** Fetches the drawing of a dead line soon after the start, while there still is a line. */
if (globalThis.window) setTimeout(drawingOf, 5000, picture)

/** What the app itself says when no server answered, or none in a form that can be read. It helps only who looks into it. */
export const isTechnical = (message: string) => message.startsWith('网络请求失败')

interface FailureViewProps {
  /** What went wrong. The server's own words are the sentence; technical ones stand small at the foot. */
  message?: string
  onRetry: () => unknown
  /** Where to go once the back end has refused: it will most likely do so again. */
  instead?: StateAction
  /** What else belongs under the button. */
  children?: ReactNode
}

/** Stands in for a page or list that could not be loaded. Offers to try again, and does so itself when the back end is back. */
export const FailureView = observer(function FailureView({ message = '', onRetry, instead, children }: FailureViewProps) {
  const [isTrying, setIsTrying] = useState(false)
  const isUnderWay = useRef(false)
  const retry = async () => {
    if (isUnderWay.current) return
    isUnderWay.current = true
    setIsTrying(true)
    try {
      await onRetry()
    } finally {
      isUnderWay.current = false
      setIsTrying(false)
    }
  }
  const technical = isTechnical(message)
  useRetry(retry, technical)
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

/** While the page is tried again, the rescuers come. */
const Helicopter = ({ isComing }: { isComing: boolean }) => (
  <Art
    name="assets/error/rescue.png"
    className={`absolute top-0 right-6 size-64 transition duration-700 ease-out motion-reduce:transition-none ${isComing ? '' : '-translate-y-20 translate-x-90 opacity-0'}`}
  />
)
