import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { systemTextScale } from '~/device/textScale'
import { layers } from '~/navigation/layers'
import { displayPreferences } from '~/stores/appearance/displayPreferences'
import { appUpgrade } from '~/stores/config/upgrade'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { UpgradeBadge } from './UpgradeBadge'

export const AppFrame = observer(function AppFrame() {
  useTextScale(displayPreferences.scaleFont, foreground.isActive)
  // The sign of a loading page is rendered with low priority, so that it never delays a page that opens at once.
  const isPageComing = useDeferredValue(layers.top !== undefined && layers.loadingLayers.length > 0)
  return (
    <>
      {isPageComing && <NextPageComing />}
      {appUpgrade.progress > 0 && <UpgradeBadge percent={appUpgrade.progress} />}
    </>
  )
})

/** Reads the size again when the user returns, since they may have changed it meanwhile. */
function useTextScale(isWanted: boolean, isActive: boolean) {
  useEffect(() => {
    const { classList, style } = document.documentElement
    classList.toggle('scales-text', isWanted)
    if (isActive) style.setProperty('--text-scale', isWanted ? String(systemTextScale()) : '1')
  }, [isWanted, isActive])
}

/** Appears late, so that it shows only if the next page's code takes long. */
const NextPageComing = () => (
  <div
    className="pointer-events-none absolute inset-0 z-20 m-auto grid size-80 animate-[fade-in_200ms_300ms_both] place-items-center rounded-12 bg-white shadow-float"
    role="status"
    aria-label="加载中"
  >
    <ThreeDotIndicator />
  </div>
)
