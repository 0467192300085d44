import { type CoinOffer, coinExchange, coinOfferDetail } from '~/api/activities/coinMarket'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Query } from '~/ui/state/Query'
import { spendCoins } from './spendCoins'

/** A prize that the user can buy for coins, without a raffle. */
export class Offer {
  readonly record: Query<CoinOffer>

  constructor(
    private readonly id: string,
    private readonly leave: () => void,
  ) {
    this.record = new Query(() => coinOfferDetail({ prize_id: id }), 'purchases')
  }

  readonly exchange = oneAtATime(() =>
    spendCoins({
      goal: `offer ${this.id}`,
      pay: async (request_id) => {
        const id = await coinExchange({ prize_id: this.id, request_id })
        return { id, title: this.record.value?.title ?? '', images: this.record.value?.images ?? [] }
      },
      refresh: () => this.record.refresh(),
      onClaimed: () => this.leave(),
    }),
  )
}
