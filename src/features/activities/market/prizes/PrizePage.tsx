import { observer } from 'mobx-react-lite'
import { addressDisplayLine, addressOfOrder } from '~/api/account/address'
import { type CoinPrize, type PrizeStatus, prizeStatus } from '~/api/activities/coinPrizes'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { fullTime } from '~/ui/text/time/dates'
import { Coins } from '../coins/Coin'
import { Cover } from '../winning/Cover'
import { CoverSkeleton } from '../winning/CoverSkeleton'
import { AboutPrize, DeliveryNotice } from './AboutPrize'
import { statusName } from './names'
import { Prize } from './Prize'

const { unclaimed, waiting, sent, done } = prizeStatus

export default observer(function PrizePage({ id, close }: LayerProps<{ id: string }, true>) {
  const prize = usePageState(() => new Prize(id, close))
  return (
    <Page background="bg-ground">
      <TitleBar title="奖品详情" />
      <QueryView query={prize.record} skeleton={<CoverSkeleton />}>
        {(record) => (
          <>
            <Cover images={record.prize.images} title={record.prize.title} />
            <Facts prize={record} />
            <AboutPrize html={record.prize.description} />
            <DeliveryNotice />
            <Address of={record} />
            <NextStep status={record.status} prize={prize} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const Facts = ({ prize: { status, created_at, source, prize, express_name, express_no } }: { prize: CoinPrize }) => (
  <Section className="px-15 py-10">
    <Fact
      label="当前状态"
      value={<b className={`font-semibold ${status === unclaimed ? 'text-amber' : ''}`}>{statusName(status)}</b>}
    />
    <Fact label="中奖时间" value={fullTime(created_at)} />
    <Fact label="奖品来源" value={source} />
    <Fact label="使用柚子币" value={<Coins amount={prize.price || 0} className="text-14" />} />
    {express_name && <Fact label="物流方式" value={express_name} />}
    {express_no && <Fact label="物流单号" value={express_no} copyText={express_no} />}
  </Section>
)

const Address = ({ of: { addr } }: { of: CoinPrize }) => (
  <Section>
    <SectionHeader title="收货地址" />
    {addr ? (
      <p className="mt-8 text-14 leading-20">
        <b className="block font-semibold tabular-nums">
          {addr.consignee} {addr.mobile}
        </b>
        <span className="text-slate">{addressDisplayLine(addressOfOrder(addr))}</span>
      </p>
    ) : (
      <p className="whitespace-pre-line py-15 text-center text-14 text-slate leading-22">{'…（⊙＿⊙；）…\n还未选择收货地址哦~'}</p>
    )}
  </Section>
)

interface NextStepProps {
  status?: PrizeStatus
  prize: Prize
}

function NextStep(props: NextStepProps) {
  const step = stepFor(props)
  return step && <BottomBar className="*:flex-1">{step}</BottomBar>
}

function stepFor({ status, prize }: NextStepProps) {
  if (status === unclaimed)
    return (
      <Button size="large" onClick={prize.claim}>
        选择收货地址
      </Button>
    )
  if (status === sent)
    return (
      <Button size="large" onClick={prize.receive}>
        确认收货
      </Button>
    )
  if (status !== waiting && status !== done) return null
  return <p className="grid h-48 place-items-center rounded-full bg-ink/6 text-16 text-slate">{statusName(status)}</p>
}
