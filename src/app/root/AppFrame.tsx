import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { systemTextScale } from '~/device/textScale'
import { connection } from '~/stores/config/connection'
import { appUpgrade } from '~/stores/config/upgrade'
import { displayPreferences } from '~/stores/look/displayPreferences'
import { PushBanner } from './PushBanner'
import { UpgradeBadge } from './UpgradeBadge'

/** What accompanies the user on every page. */
export const AppFrame = observer(function AppFrame() {
  useTextScale(displayPreferences.scaleFont, foreground.isActive)
  return (
    <>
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
