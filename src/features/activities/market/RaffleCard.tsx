import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { CoinRaffle } from '~/api/activities/coinMarket'
import { parseTime } from '~/api/client/chinaTime'
import { tickingNow } from '~/device/clock'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Section } from '~/ui/layout/Section'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { fullTime } from '~/ui/text/time/dates'
import { clock, splitTime, type TimeFormat } from '~/ui/text/time/timeLeft'
import { Coins } from './coins/Coin'
import { remainingPrizes, stageOf } from './stage'

interface RaffleCardProps {
  raffle: CoinRaffle
  isEnded: boolean
  onOpen: () => unknown
}

export const RaffleCard = ({ raffle, isEnded, onOpen }: RaffleCardProps) => (
  <Section>
    <Tappable onClick={onOpen} className="flex flex-col after:-inset-5 tapped:opacity-80">
      <div className="pt-12">
        <TappableLabel isTappable className="font-semibold text-16 leading-22">
          {raffle.title}
        </TappableLabel>
        {!isEnded && (
          <dl className="mt-10 flex flex-wrap justify-between gap-x-12 gap-y-6">
            <Count label="剩余奖品">{remainingPrizes(raffle)}</Count>
            <Count label="A赏剩余">{remainingPrizes(raffle, 'A')}</Count>
            <Count label="抽赏所需">
              <Coins amount={raffle.price ?? '-'} className="text-20" />
            </Count>
          </dl>
        )}
      </div>
      {/* The title comes first in the markup, so a screen reader says it before the marks on the picture. */}
      <div className="relative -order-1 overflow-clip rounded-12">
        <RetryNetworkImage
          imageUrl={raffle.images[0]}
          className={`aspect-16/9 w-full ${isEnded ? 'opacity-50 grayscale' : ''}`}
        />
        {isEnded ? (
          <b className="absolute top-1/2 left-1/2 -translate-1/2 -rotate-8 rounded-9 border-2 border-white bg-ink/70 px-18 py-6 font-semibold text-18 text-white">
            已结束
          </b>
        ) : (
          <RaffleTime raffle={raffle} className="absolute top-10 right-10" />
        )}
      </div>
    </Tappable>
  </Section>
)

const Count = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <dt className="text-12 text-slate">{label}</dt>
    <dd className="font-digit font-semibold text-20 leading-26 tabular-nums">{children}</dd>
  </div>
)

/** Writes the time left as 2 天, and on the last day as 05:04:03. */
const raffleClock: TimeFormat = (timeLeft) => {
  const { days } = splitTime(timeLeft)
  return days ? `${days} 天` : clock(timeLeft)
}

export const RaffleTime = observer(function RaffleTime({ raffle, className = '' }: { raffle: CoinRaffle; className?: string }) {
  const { start_time, end_time } = raffle
  return (
    <span className={`flex h-28 items-center rounded-full bg-white px-12 font-medium text-13 shadow-float ${className}`}>
      {stageOf(raffle, tickingNow()) === 'preview' ? (
        `开始时间 ${fullTime(start_time)}`
      ) : parseTime(end_time) ? (
        <CountdownText end={end_time} prefix="还剩 " format={raffleClock} className="text-amber" />
      ) : (
        // A raffle whose end isn't known counts as running.
        '还剩 00:00:00'
      )}
    </span>
  )
})
