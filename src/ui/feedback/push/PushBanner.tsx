import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pushMessages } from './pushMessages'

export const PushBanner = observer(function PushBanner() {
  const { current, hide } = pushMessages
  const { isActive } = foreground
  // Keep the last message on the banner while it slides out.
  const [message, setMessage] = useState(current)
  if (current && current !== message) setMessage(current)
  useEffect(() => {
    if (!current || !isActive) return
    console.debug('[APNS] show push')
    const leaving = setTimeout(hide, 5000)
    return () => {
      console.debug('[APNS] hide push')
      clearTimeout(leaving)
    }
  }, [current, isActive, hide])
  return <div role="status">{message && <Banner message={message} isShown={Boolean(current)} />}</div>
})

function Banner({ message, isShown }: { message: NonNullable<typeof pushMessages.current>; isShown: boolean }) {
  const { notification, data } = message
  return (
    <button
      className={`absolute inset-x-15 top-[calc(env(safe-area-inset-top)+6px)] z-20 flex h-72 items-center gap-12 rounded-9 bg-white px-12 text-left shadow-float transition-[translate,visibility] duration-300 animate-[arrive-from-above_300ms_ease-out] motion-reduce:animate-none motion-reduce:transition-none ${isShown ? '' : 'invisible -translate-y-[calc(100%+env(safe-area-inset-top)+9px)]'}`}
      onClick={() => pushMessages.open(message)}
    >
      <RetryNetworkImage
        imageUrl={data.icon}
        className="size-48 shrink-0 rounded-3"
        fallback={<img className="size-48 shrink-0" src="/icon.svg" alt="" />}
      />
      <span className="min-w-0">
        <b className="block truncate font-medium text-16">{notification.title || '新消息'}</b>
        <span className="block truncate text-13">{notification.body}</span>
      </span>
    </button>
  )
}
