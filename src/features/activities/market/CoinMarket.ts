import { type CoinRaffle, coinOffers, coinRaffles, type RaffleStage, raffleStages } from '~/api/activities/coinMarket'
import { Paged } from '~/ui/list/paging/Paged'
import { PagedChoice } from '~/ui/list/paging/PagedChoice'
import { Loaded } from '~/ui/state/Loaded'
import { momentOf } from '~/ui/text/time/timeLeft'
import { openOfferPage, openRafflePage } from './openers'
import { pagesOf } from './pagesOf'

const rafflesAt = (stage: RaffleStage) =>
  new Paged<CoinRaffle>(
    pagesOf((page) => coinRaffles({ type: raffleStages[stage], page })),
    ({ id }) => id,
  )

/** What can be won, and what can be had without luck. */
export class CoinMarket {
  readonly raffles = new PagedChoice<CoinRaffle>('ongoing', (stage) => rafflesAt(stage as RaffleStage))
  readonly offers = new Loaded(() => coinOffers({}))

  get stage() {
    return this.raffles.value as RaffleStage
  }

  /** When the next raffle leaves the list, in seconds since 1970: it begins or ends then. */
  get changesAt() {
    const { stage, raffles } = this
    if (stage === 'ended') return undefined
    const moments = raffles.list.items.flatMap(
      ({ start_time, end_time }) => momentOf(stage === 'preview' ? start_time : end_time) ?? [],
    )
    return moments.length ? Math.min(...moments) / 1000 : undefined
  }

  readonly showStage = (stage: RaffleStage) => {
    if (stage === this.stage) return
    this.raffles.choose(stage)
    void this.offers.refresh()
  }

  /** Prizes go, and raffles begin and end, whoever looks. */
  readonly catchUp = async () => {
    await Promise.all([this.raffles.list.catchUp(), this.offers.refresh()])
  }

  /** Some of its prizes may be gone when the user comes back. */
  readonly openRaffle = async ({ id }: CoinRaffle) => {
    const { list } = this.raffles
    await openRafflePage({ id })
    await list.catchUp()
  }

  readonly openOffer = async (id: string) => {
    await openOfferPage({ id })
    await this.offers.refresh()
  }
}
