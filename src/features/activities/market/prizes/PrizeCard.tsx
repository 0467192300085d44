import { type CoinPrize, prizeStatus } from '~/api/activities/coinPrizes'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Button } from '~/ui/input/Button'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Section } from '~/ui/layout/Section'
import { fullTime } from '~/ui/text/time/dates'
import { sourceName, statusName } from './names'
import type { Prizes } from './Prizes'

export const PrizeCard = ({ prize, prizes }: { prize: CoinPrize; prizes?: Prizes }) => {
  const { status, created_at, prize: goods } = prize
  const isUnclaimed = status === prizeStatus.unclaimed
  return (
    <Section className="overflow-clip">
      <Tappable className="py-12 tapped:opacity-80" onClick={() => prizes?.open(prize)}>
        <header className="flex items-center justify-between gap-12 px-15 text-14">
          <p>
            {sourceName(prize)}
            <small className="ml-6 text-12 text-slate">{fullTime(created_at)}</small>
          </p>
          <TappableLabel
            isTappable
            ariaLabel={`${goods.title}，${statusName(status)}`}
            className={`shrink-0 font-semibold ${isUnclaimed ? 'text-amber' : ''}`}
          >
            {statusName(status)}
          </TappableLabel>
        </header>
        <GoodsRow goods={{ pimg: goods.images[0], pname: goods.title }} onClick={null} className="px-15 pt-10">
          {isUnclaimed && (
            <Button variant="next" size="small" className="self-end" onClick={() => prizes?.claim(prize)}>
              选择地址
            </Button>
          )}
          {status === prizeStatus.sent && (
            <Button variant="next" size="small" className="self-end" onClick={() => prizes?.receive(prize)}>
              确认收货
            </Button>
          )}
        </GoodsRow>
      </Tappable>
    </Section>
  )
}
