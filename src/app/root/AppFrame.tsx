import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { systemTextScale } from '~/device/textScale'
import { layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'
import { appUpgrade } from '~/stores/config/upgrade'
import { displayPreferences } from '~/stores/look/displayPreferences'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { PushBanner } from './PushBanner'
import { UpgradeBadge } from './UpgradeBadge'

/** What accompanies the user on every page. */
export const AppFrame = observer(function AppFrame() {
  useTextScale(displayPreferences.scaleFont, foreground.isActive)
  return (
    <>
      {layers.top && layers.awaited.length > 0 && <NextPageComing />}
      {connection.isLost && <ConnectionStrip />}
      {appUpgrade.progress > 0 && <UpgradeBadge percent={appUpgrade.progress} />}
      <PushBanner />
    </>
  )
})

/** The phone's setting may have changed while the user was away. */
function useTextScale(isWanted: boolean, isActive: boolean) {
  useEffect(() => {
    const { classList, style } = document.documentElement
    classList.toggle('scales-text', isWanted)
    if (isActive) style.setProperty('--text-scale', isWanted ? String(systemTextScale()) : '1')
  }, [isWanted, isActive])
}

/** Shows only when the code of a page after the first takes its time, and holds up nobody meanwhile. */
const NextPageComing = () => (
  <div
    className="pointer-events-none absolute inset-0 z-20 m-auto grid size-80 animate-[fade-in_200ms_300ms_both] place-items-center rounded-12 bg-white shadow-float"
    role="status"
    aria-label="加载中"
  >
    <ThreeDotIndicator />
  </div>
)

/** The app tries again by itself. A gap of a moment isn't worth a word. */
const ConnectionStrip = () => (
  <p
    className="connection-strip pointer-events-none absolute inset-x-0 bottom-[calc(env(safe-area-inset-bottom)+62px)] z-20 mx-auto flex w-fit items-center gap-8 rounded-full bg-white px-15 py-8 text-12 text-slate shadow-float"
    role="status"
  >
    <i className="size-6 rounded-full bg-red" />
    网络不给力，正在重新连接…
  </p>
)
