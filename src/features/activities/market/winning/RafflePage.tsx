import { observer } from 'mobx-react-lite'
import type { CoinRaffle } from '~/api/activities/coinMarket'
import { tickingNow } from '~/device/clock'
import { usePageState } from '~/navigation/LayersView'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { marketBackground } from '../MarketHeader'
import { RaffleTime } from '../RaffleCard'
import { hasNoPrizes, stageOf } from '../stage'
import { CoinBar } from './CoinBar'
import { Cover } from './Cover'
import { CoverSkeleton } from './CoverSkeleton'
import { Level } from './Level'
import { Raffle } from './Raffle'

export default observer(function RafflePage({ id }: { id: string }) {
  const raffle = usePageState(() => new Raffle(id))
  return (
    <Page background={marketBackground}>
      <TitleBar hiddenTitle="抽赏" transparent onPicture />
      <QueryView query={raffle.record} skeleton={<CoverSkeleton />}>
        {(record) => (
          <>
            <Cover images={record.images} title={record.title} isHot corner={<RaffleTime raffle={record} />} />
            {[...record.prizes].map(([level, goods]) => (
              <Level key={level} level={level} goods={goods} />
            ))}
            <DrawBar raffle={record} onDraw={raffle.draw} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const closedTexts = { preview: '即将开始', ended: '已结束' }

const DrawBar = observer(function DrawBar({ raffle, onDraw }: { raffle: CoinRaffle; onDraw: () => unknown }) {
  const stage = stageOf(raffle, tickingNow())
  const reason = stage !== 'ongoing' ? closedTexts[stage] : hasNoPrizes(raffle) ? '已抽完' : ''
  return <CoinBar buttonText={reason || '立即抽赏'} price={raffle.price ?? '-'} disabled={Boolean(reason)} onSpend={onDraw} />
})
