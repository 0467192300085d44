import { WifiOff } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { connection } from '~/stores/config/connection'

const unfolds = 'h-32 shrink-0 animate-[unfold_200ms_1500ms_backwards]'

/** Moves a page's content down by the height of the `OfflineBanner`, if the title bar covers the start of the page. */
export const OfflineSpacer = observer(function OfflineSpacer() {
  return connection.isLost && <div className={unfolds} />
})

/** Gives such a title bar its colour while the banner is below it. Otherwise the page would be visible above the banner. */
export const OfflineBackground = observer(function OfflineBackground({ background }: { background: string }) {
  return connection.isLost && <i className={`-z-1 absolute inset-0 animate-[fade-in_200ms_1500ms_backwards] ${background}`} />
})

/** Waits 1.5 seconds, so that short gaps go unnoticed. */
export const OfflineBanner = observer(function OfflineBanner() {
  if (!connection.isLost) return null
  return (
    <p className={`flex items-center justify-center gap-6 overflow-clip bg-cream text-12 text-amber ${unfolds}`} role="status">
      <WifiOff size={14} strokeWidth={1.75} aria-hidden />
      网络不给力，正在重新连接…
    </p>
  )
})
