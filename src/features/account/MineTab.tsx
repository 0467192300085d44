import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { appEvents } from '~/api/client/events'
import { foreground } from '~/device/foreground'
import { CardList } from '~/features/cards/CardList'
import { usePageState } from '~/navigation/LayersView'
import { PageHeading } from '~/navigation/PageHeading'
import { sendUserActionEvent } from '~/stores/statistics'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { Art } from '~/ui/art/Art'
import { Section } from '~/ui/layout/Section'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { Scroller } from '~/ui/list/Scroller'
import { bannerHeight, ReservedSpace } from '~/ui/state/ReservedSpace'
import { MemberCard } from './mine/MemberCard'
import { Mine } from './mine/Mine'
import { MineMenu } from './mine/MineMenu'
import { MineTopBar } from './mine/MineTopBar'
import { MyAuctionsCard } from './mine/MyAuctionsCard'
import { MyOrdersCard } from './mine/MyOrdersCard'
import { SignedOutHeader } from './mine/SignedOutHeader'

export const MineTab = observer(function MineTab() {
  const mine = usePageState(() => new Mine())
  const { isLoggedIn } = userStore
  useFreshness(mine)
  return (
    <div className="relative isolate flex min-h-0 flex-1 flex-col">
      <PageHeading className="sr-only">我的</PageHeading>
      <Sky />
      <MineTopBar />
      <Scroller onRefresh={isLoggedIn ? mine.refresh : undefined}>
        <div className="flex grow flex-col bg-[linear-gradient(transparent,var(--color-ground)_250px)] pb-15">
          {isLoggedIn ? <MemberCard mine={mine} /> : <SignedOutHeader />}
          {isLoggedIn && <MyOrdersCard />}
          {isLoggedIn && <MyAuctionsCard />}
          <ReservedSpace name="mine" defaultHeight={bannerHeight} isLoading={mine.adverts.isLoading && !personalCenter.hasFailed}>
            <CardList cards={mine.adverts.value ?? []} />
          </ReservedSpace>
          <MineMenu />
          {Boolean(mine.guides.value?.length) && (
            <Section className="overflow-hidden">
              <CardList cards={mine.guides.value ?? []} />
            </Section>
          )}
        </div>
      </Scroller>
    </div>
  )
})

function useFreshness(mine: Mine) {
  useEffect(() => {
    const show = () => {
      sendUserActionEvent({ ns: 'profile', mt: 'pv' })
      mine.show()
    }
    const stops = [
      foreground.onVisit(show),
      reaction(() => userStore.currentUserId, mine.show),
      appEvents.subscribe('order', mine.show),
      appEvents.subscribe('auction', mine.show),
    ]
    return () => stops.forEach((stop) => void stop())
  }, [mine])
}

const Sky = () => (
  <SkinHeader part="my">
    <Art name="mine_top_bcg" className="pointer-events-none absolute inset-x-0 top-0 -z-1 h-auto w-full" />
  </SkinHeader>
)
