import { observer } from 'mobx-react-lite'
import { type CoinPrize, prizeSources, prizeStatus } from '~/api/activities/coinPrizes'
import { PageCards } from '~/features/cards/PageCards'
import { useLink, usePageState } from '~/navigation/LayersView'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { useShownList } from '~/ui/list/paging/useShownList'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { openPomelMarketPage } from '../../openers'
import { statusName } from './names'
import { PrizeCard } from './PrizeCard'
import { Prizes } from './Prizes'

const { unclaimed, waiting, sent, done, all } = prizeStatus
const tabs = [unclaimed, waiting, sent, done, all].map((status) => ({ value: String(status), label: statusName(status) }))

export default observer(function PrizesPage({ status = unclaimed }: { status?: number }) {
  // A link may name a status that has no tab; the tab of unclaimed prizes opens then.
  const prizes = usePageState(() => new Prizes(tabs.some(({ value }) => value === String(status)) ? status : unclaimed))
  const { list, value } = useShownList(prizes.lists)
  useLink(`vo://mall/prizes?status=${value}`)
  return (
    <Page background="bg-ground">
      <TitleBar title="我的奖品">
        <StatusTabs prizes={prizes} />
      </TitleBar>
      <PagedList
        list={list}
        sample={sample}
        empty={
          <EmptyStateView
            picture="error_empty_order"
            text={value === String(all) ? '还没有奖品哦~' : `没有${tabs.find((tab) => tab.value === value)?.label}的奖品`}
            action={{ text: '去柚子市场', act: openPomelMarketPage }}
          />
        }
        header={
          <div className="bg-white">
            <ReservedSpace name="prizes" skeleton={<Hint />} isLoading={!prizes.cards.hasLoaded && !prizes.cards.failure}>
              {prizes.cards.cards.length > 0 && (
                <div className="pb-9">
                  <PageCards page={prizes.cards} />
                </div>
              )}
            </ReservedSpace>
          </div>
        }
      >
        {(prize) => <PrizeCard prize={prize} prizes={prizes} />}
      </PagedList>
    </Page>
  )
})

const Hint = () => (
  <Skeleton>
    <p className="px-15 pb-9 text-13 leading-[1.6]">一句提示，告诉用户奖品寄出以后怎么查</p>
  </Skeleton>
)

const StatusTabs = observer(function StatusTabs({ prizes: { lists, showStatus } }: { prizes: Prizes }) {
  return <Tabs options={tabs} value={lists.value} onChange={showStatus} ariaLabel="状态" fullWidth />
})

const sample: CoinPrize = {
  id: '',
  type: prizeSources.won,
  status: unclaimed,
  created_at: '2025-12-28 08:12:00',
  source: '',
  express_name: '',
  express_no: '',
  addr: undefined,
  prize: { title: '一行文字那么长的奖品名称', images: [blankPicture], price: '50', description: '' },
}
