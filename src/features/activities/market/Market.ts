import { type CoinRaffle, coinOffers, coinRaffles, type RaffleStage, raffleStages } from '~/api/activities/coinMarket'
import { tickingNow } from '~/device/clock'
import { Paged } from '~/ui/list/paging/Paged'
import { PagedChoice } from '~/ui/list/paging/PagedChoice'
import { Loaded } from '~/ui/state/Loaded'
import { openOfferPage, openRafflePage } from './openers'
import { stageOf } from './stage'

const rafflesAt = (stage: RaffleStage) =>
  new Paged<CoinRaffle>(
    async (page = 1) => {
      const { data, next_page_url } = await coinRaffles({ type: raffleStages[stage], page })
      return { items: data, next: next_page_url && page + 1 }
    },
    ({ id }) => id,
  )

/** What can be won, and what can be had without luck. */
export class Market {
  readonly raffles = new PagedChoice<CoinRaffle>('ongoing', (stage) => rafflesAt(stage as RaffleStage), true)
  readonly offers = new Loaded(() => coinOffers({}))

  get stage() {
    return this.raffles.value as RaffleStage
  }

  /** A raffle has begun or ended since its list was read. */
  get isOutdated() {
    const { stage, raffles } = this
    return stage !== 'ended' && raffles.list.items.some((raffle) => stageOf(raffle, tickingNow()) !== stage)
  }

  readonly showStage = (stage: RaffleStage) => {
    if (stage === this.stage) return
    this.raffles.choose(stage)
    void this.offers.refresh()
  }

  readonly refresh = async () => {
    await Promise.all([this.raffles.refresh(), this.offers.refresh()])
  }

  /** Some of its prizes may be gone when the user comes back. */
  readonly openRaffle = async ({ id }: CoinRaffle) => {
    const { list } = this.raffles
    await openRafflePage({ id })
    await list.reloadAround((raffle) => raffle.id === id)
  }

  readonly openOffer = async (id: string) => {
    await openOfferPage({ id })
    await this.offers.refresh()
  }
}
