import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { systemTextScale } from '~/device/textScale'
import { layers } from '~/navigation/layers'
import { appUpgrade } from '~/stores/config/upgrade'
import { displayPreferences } from '~/stores/look/displayPreferences'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { PushBanner } from './PushBanner'
import { UpgradeBadge } from './UpgradeBadge'

/** What accompanies the user on every page. */
export const AppFrame = observer(function AppFrame() {
  useTextScale(displayPreferences.scaleFont, foreground.isActive)
  // The sign for a page on its way is drawn with low priority, so that it never holds up a page that opens at once.
  const isPageComing = useDeferredValue(layers.top !== undefined && layers.awaited.length > 0)
  return (
    <>
      {isPageComing && <NextPageComing />}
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
