import { type ReactNode, useRef, useState } from 'react'
import { Art } from '~/ui/art/Art'
import { drawingOf } from '~/ui/art/library'
import { EmptyStateView } from './EmptyStateView'
import { useRetry } from './useReconnected'

const picture = 'assets/error/error_tip_network.png'
/** Without a network it could not be fetched any more, so it is soon after the start. */
if (globalThis.window) setTimeout(drawingOf, 5000, picture)

/** What the app itself says when no server answered, or none in a form that can be read. It helps only who looks into it. */
export const isTechnical = (message: string) => message.startsWith('网络请求失败')

interface FailureViewProps {
  /** What went wrong. The server's own words are the sentence; technical ones stand small at the foot. */
  message?: string
  onRetry: () => unknown
  /** What else belongs under the button. */
  children?: ReactNode
}

/** Stands in for a page or list that could not be loaded. Offers to try again, and does so itself when the back end is back. */
export function FailureView({ message = '', onRetry, children }: FailureViewProps) {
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
  useRetry(retry)
  const technical = isTechnical(message)
  return (
    <EmptyStateView
      picture={picture}
      aside={<Helicopter isComing={isTrying} />}
      text={technical || !message ? 'Oops…网络失联了' : message}
      action={{ text: technical || !message ? '点击搜救' : '重新加载', act: retry, busy: isTrying }}
      detail={technical && message}
    >
      {children}
    </EmptyStateView>
  )
}

/** While the page is tried again, the rescuers come. */
const Helicopter = ({ isComing }: { isComing: boolean }) => (
  <Art
    name="assets/error/rescue.png"
    className={`absolute top-0 right-6 size-64 transition duration-700 ease-out motion-reduce:transition-none ${isComing ? '' : '-translate-y-20 translate-x-90 opacity-0'}`}
  />
)
