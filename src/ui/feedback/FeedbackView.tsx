import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { feedback } from './feedback'
import { PushBanner } from './push/PushBanner'
import { pushMessages } from './push/pushMessages'
import { ThreeDotIndicator } from './ThreeDotIndicator'

export const FeedbackView = observer(function FeedbackView() {
  const { toast } = feedback
  const loading = foreground.isActive && feedback.loading
  return (
    <>
      <PushBanner />
      {loading && <LoadingOverlay box={loading.box} />}
      {/*
        The toast covers the title, or appears under a push message, since users neither read nor tap anything there. With
        `aria-live`, screen readers also say it while a dialog silences the rest of the page.
      */}
      <div
        className={`pointer-events-none absolute inset-x-50 z-30 pt-[env(safe-area-inset-top)] text-center ${pushMessages.current ? 'top-84' : 'top-3'}`}
        role="status"
        aria-live="polite"
      >
        {toast && (
          <p
            key={toast.id}
            aria-hidden={toast.isSilent}
            className="fade-in inline-block rounded-9 text-pretty bg-black/90 px-15 py-9 text-15 text-white leading-21"
          >
            {toast.text}
          </p>
        )}
      </div>
      <p className="sr-only" aria-live="polite">
        {feedback.announcement}
      </p>
    </>
  )
})

function LoadingOverlay({ box }: { box?: ReactNode }) {
  useEffect(blockInput, [])
  return (
    <div className="fade-in absolute inset-0 z-20 grid place-items-center bg-black/26" role="status" aria-label="加载中">
      {box && typeof box !== 'string' ? (
        box
      ) : (
        <div className="grid min-h-80 min-w-80 place-content-center justify-items-center gap-12 rounded-12 bg-white px-20 shadow-float">
          <ThreeDotIndicator />
          {box && <p className="text-13 text-slate">{box}</p>}
        </div>
      )}
    </div>
  )
}

/** Keeps the Enter key and screen readers from what the loading overlay covers. The overlay itself stops taps. */
function blockInput() {
  const released = new AbortController()
  const hold = (event: Event) => {
    if (event instanceof KeyboardEvent && event.key !== 'Enter') return
    event.preventDefault()
    event.stopPropagation()
  }
  for (const type of ['click', 'keydown']) addEventListener(type, hold, { capture: true, signal: released.signal })
  return () => released.abort()
}
