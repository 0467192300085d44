import { observer } from 'mobx-react-lite'
import { foreground } from '~/device/foreground'
import { feedback } from './feedback'
import { ThreeDotIndicator } from './ThreeDotIndicator'

/** Draws the toast and the loading overlay above all pages. */
export const FeedbackView = observer(function FeedbackView() {
  const { toast, loadings } = feedback
  // What the app works on doesn't cover another app that the user is in meanwhile.
  const loading = foreground.isActive && loadings.at(-1)
  return (
    <>
      {loading && (
        <div className="fade-in absolute inset-0 z-20 grid place-items-center bg-black/26" role="status" aria-label="加载中">
          {loading.box && typeof loading.box !== 'string' ? (
            loading.box
          ) : (
            <div className="grid min-h-80 min-w-80 place-content-center justify-items-center gap-12 rounded-12 bg-white px-20 shadow-float">
              <ThreeDotIndicator />
              {loading.box && <p className="text-13 text-slate">{loading.box}</p>}
            </div>
          )}
        </div>
      )}
      <div className="pointer-events-none absolute inset-x-30 top-[78%] z-30 text-center" role="status">
        {toast && (
          <p key={toast.id} className="fade-in inline-block rounded-9 bg-black/72 px-15 py-9 text-15 text-white leading-21">
            {toast.text}
          </p>
        )}
      </div>
    </>
  )
})
