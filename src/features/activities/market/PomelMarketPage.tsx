import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import type { CoinGoods, CoinRaffle, RaffleStage } from '~/api/activities/coinMarket'
import { cardPages } from '~/api/content/cardPages'
import { openCardPage } from '~/features/cards/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { GoodsPicture } from '~/ui/goods/GoodsPicture'
import { Button } from '~/ui/input/Button'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useDeadline } from '~/ui/state/hooks/useDeadline'
import { PendingView } from '~/ui/state/PendingView'
import { QueryView } from '~/ui/state/QueryView'
import { RetryLine } from '~/ui/state/RetryLine'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { openPomelMarketPage, openPrizesPage } from '../openers'
import { CoinMarket } from './CoinMarket'
import { Coin, Coins } from './coins/Coin'
import { MarketHeader, marketBackground } from './MarketHeader'
import { openCoinsPage } from './openers'
import { RaffleCard } from './RaffleCard'

const stages = { ongoing: '进行中', preview: '即将开始', ended: '已结束' }
const tabs = Object.entries(stages).map(([value, label]) => ({ value: value as RaffleStage, label }))

export default observer(function PomelMarketPage({ layer }: LayerProps) {
  const market = usePageState(() => {
    openPomelMarketPage.register(layer)
    return new CoinMarket()
  })
  const scroller = useRef<HTMLDivElement>(null)
  const showStage = (stage: RaffleStage) => {
    market.showStage(stage)
    scroller.current?.scrollTo(0, 0)
  }
  return (
    <Page ref={scroller} background={marketBackground}>
      <TitleBar
        title={<span className="group-not-data-scrolled/bar:opacity-0">柚子市场</span>}
        transparent
        actions={<TitleBarButton onClick={() => openCardPage({ page_id: cardPages.coinMarketRules })}>规则</TitleBarButton>}
      />
      <MarketHeader />
      <StageTabs market={market} onChange={showStage} />
      <Raffles market={market} />
      <Offers market={market} />
      <BottomBar className="gap-x-8! *:flex-1 *:px-9!">
        <Button variant="secondary" size="large" onClick={() => openPrizesPage()}>
          <img src={gift} alt="" className="size-22" />
          我的奖品
        </Button>
        <Button size="large" onClick={() => openCoinsPage()}>
          <Coin className="size-20" />
          我的柚子币
        </Button>
      </BottomBar>
    </Page>
  )
})

const StageTabs = observer(function StageTabs({
  market,
  onChange,
}: {
  market: CoinMarket
  onChange: (stage: RaffleStage) => void
}) {
  return (
    <div className="sticky top-[calc(44px+env(safe-area-inset-top))] z-9 rounded-b-16 bg-white shadow-soft">
      <Tabs options={tabs} value={market.stage} onChange={onChange} ariaLabel="抽赏" fullWidth />
    </div>
  )
})

const Raffles = observer(function Raffles({ market }: { market: CoinMarket }) {
  const { stage, openRaffle, raffles } = market
  const { list } = raffles
  useDeadline(market.changesAt, market.catchUp)
  useAppEvents(market.catchUp, 'absence')
  if (!list.hasLoaded)
    return (
      <PendingView failure={list.failure} onRetry={list.refresh}>
        <Skeleton count={2}>
          <RaffleCard raffle={sampleRaffle} isEnded={stage === 'ended'} onOpen={() => {}} />
        </Skeleton>
      </PendingView>
    )
  if (list.isEmpty)
    return (
      <Section>
        <EmptyStateView text={`没有${stages[stage]}的抽赏`} />
      </Section>
    )
  return (
    <>
      {list.items.map((raffle) => (
        <RaffleCard key={raffle.id} raffle={raffle} isEnded={stage === 'ended'} onOpen={() => openRaffle(raffle)} />
      ))}
      {stage !== 'ended' || !list.hasMore ? null : list.failure ? (
        <RetryLine onRetry={list.loadMore} />
      ) : (
        <Button variant="outline" className="mx-auto mt-12 bg-white" busy={list.isLoading} onClick={list.loadMore}>
          展开更多
          <ChevronDown size={16} aria-hidden />
        </Button>
      )}
    </>
  )
})

const Offers = ({ market: { offers, openOffer } }: { market: CoinMarket }) => (
  <Section>
    <SectionHeader title="奖品兑换" />
    <QueryView query={offers} isPart skeleton={<OffersSkeleton />}>
      {(all) => (
        <ul className={offerGrid}>
          {all.map((goods) => (
            <li key={goods.id}>
              <Offer goods={goods} onOpen={() => openOffer(goods.id)} />
            </li>
          ))}
        </ul>
      )}
    </QueryView>
  </Section>
)

const offerGrid = 'mt-12 grid grid-cols-3 gap-x-10 gap-y-15'

const Offer = ({ goods: { title, images, price, stock }, onOpen }: { goods: CoinGoods; onOpen: () => unknown }) => (
  <Tappable onClick={onOpen} className="flex flex-col items-center after:-inset-5 tapped:opacity-70">
    <TappableLabel isTappable className="mt-6 line-clamp-1 text-center text-13 leading-18">
      {title}
    </TappableLabel>
    <Coins amount={price || '-'} className="mt-4 mb-8 text-16" />
    <Button variant="next" size="tiny" ariaLabel={`兑换${title}`} onClick={onOpen} className="w-full">
      兑换
    </Button>
    {/* The name comes first in the markup, so a screen reader says it before the marks on the picture. */}
    <div className="-order-1 w-full overflow-clip rounded-12">
      <GoodsPicture goods={{ pimg: images[0], stock_validate_msg: stock !== undefined && stock <= 0 ? '已兑完' : '' }} />
    </div>
  </Tappable>
)

const sampleGoods: CoinGoods = { id: '', title: '奖品名称', images: [blankPicture], price: '120', stock: 9, blocked_stock: 9 }
const sampleRaffle: CoinRaffle = {
  id: '',
  title: '一行文字那么长的名称',
  images: [blankPicture],
  start_time: '',
  end_time: '2100-01-01',
  price: 50,
  prizes: new Map([['A', [sampleGoods]]]),
}

const OffersSkeleton = () => (
  <Skeleton count={6} className={offerGrid}>
    <Offer goods={sampleGoods} onOpen={() => {}} />
  </Skeleton>
)
