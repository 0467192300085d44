import { WifiOff } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { connection } from '~/stores/config/connection'

const unfolds = 'h-32 shrink-0 animate-[unfold_200ms_1500ms_backwards]'

/** Moves a page down whose title bar lies over its start, by as much as the strip takes there. */
export const OfflineRoom = observer(function OfflineRoom({ ground }: { ground: string }) {
  return connection.isLost && <div className={`${unfolds} ${ground}`} />
})

/**
 * Says that the back end is away; the app tries again by itself. It stands in each title bar and over the tabs, with room of its
 * own. A gap of a moment isn't worth a word, so it waits before it unfolds.
 */
export const OfflineStrip = observer(function OfflineStrip() {
  if (!connection.isLost) return null
  return (
    <p className={`flex items-center justify-center gap-6 overflow-clip bg-cream text-12 text-amber ${unfolds}`} role="status">
      <WifiOff size={14} strokeWidth={1.75} aria-hidden />
      网络不给力，正在重新连接…
    </p>
  )
})
