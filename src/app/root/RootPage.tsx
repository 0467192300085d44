import { observer } from 'mobx-react-lite'
import { Activity, type ComponentType, useDeferredValue, useEffect, useRef, useState } from 'react'
import { HomeTab } from '~/features/home/HomeTab'
import { ErrorBoundary } from '~/navigation/ErrorBoundary'
import { focusTop } from '~/navigation/focus'
import { type TabName, tabNames, tabs } from '~/navigation/tabs'
import { showToastMessage } from '~/ui/feedback/feedback'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import { TabBar } from './TabBar'
import { loadTabPage } from './tabPages'

export { firstCardsArrived } from '~/features/home/HomeTab'

/** A tab that the user leaves keeps its state and scroll position, but its effects stop until it shows again. */
export default observer(function RootPage() {
  // The tab bar shows the new tab at once, and the tab's page follows when it is rendered.
  const visibleTab = useDeferredValue(tabs.current)
  const pages = useTabPages(visibleTab)
  useEffect(() => {
    if (visibleTab) focusTop()
  }, [visibleTab])
  return (
    <>
      {tabNames.map((name) => {
        const Tab = pages[name]
        return (
          <Activity key={name} mode={name === visibleTab ? 'visible' : 'hidden'}>
            <ErrorBoundary>{Tab ? <Tab /> : <TabLoader />}</ErrorBoundary>
          </Activity>
        )
      })}
      <OfflineBanner />
      <TabBar />
    </>
  )
})

/** Appears late, so that it shows only if the tab's code takes long. */
const TabLoader = () => (
  <div className="grid flex-1 animate-[fade-in_200ms_300ms_both] place-items-center" role="status" aria-label="加载中">
    <ThreeDotIndicator />
  </div>
)

function useTabPages(visibleTab: TabName) {
  const [pages, setPages] = useState<Partial<Record<TabName, ComponentType>>>({ home: HomeTab })
  const last = useRef<TabName>('home')
  useEffect(() => {
    if (visibleTab === 'home' || pages[visibleTab]) {
      last.current = visibleTab
      return
    }
    loadTabPage[visibleTab]().then(
      (Tab) => setPages((loadedPages) => ({ ...loadedPages, [visibleTab]: Tab })),
      () => {
        if (tabs.current !== visibleTab) return
        showToastMessage('网络不给力，请稍后再试')
        tabs.current = last.current
      },
    )
  }, [visibleTab, pages])
  return pages
}
