import { type CoinRaffle, coinOffers, coinRaffles, type RaffleStage, raffleStages } from '~/api/activities/coinMarket'
import { parseTime } from '~/api/client/chinaTime'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Query } from '~/ui/state/Query'
import { openOfferPage, openRafflePage } from './openers'
import { pagesOf } from './pagesOf'

const rafflesAt = (stage: RaffleStage) =>
  new PagedQuery<CoinRaffle>(pagesOf((page) => coinRaffles({ type: raffleStages[stage], page })))

export class CoinMarket {
  readonly raffles = new PagedQueries<CoinRaffle>('ongoing', (stage) => rafflesAt(stage as RaffleStage))
  readonly offers = new Query(() => coinOffers({}))

  get stage() {
    return this.raffles.value as RaffleStage
  }

  /** The moment when the next raffle begins or ends, and so leaves the list, in seconds since 1970. */
  get changesAt() {
    const { stage, raffles } = this
    if (stage === 'ended') return undefined
    const moments = raffles.list.items.flatMap(
      ({ start_time, end_time }) => parseTime(stage === 'preview' ? start_time : end_time) ?? [],
    )
    return moments.length ? Math.min(...moments) / 1000 : undefined
  }

  readonly showStage = (stage: RaffleStage) => {
    if (stage === this.stage) return
    this.raffles.choose(stage)
    void this.offers.refresh()
  }

  readonly catchUp = async () => {
    await Promise.all([this.raffles.list.catchUp(), this.offers.refresh()])
  }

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
