import { type CoinRaffle, coinRaffleDetail, coinRaffleDraw } from '~/api/activities/coinMarket'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Query } from '~/ui/state/Query'
import { showCapsule } from './Capsule'
import { spendCoins } from './spendCoins'

/** Each try wins one of the prizes. */
export class Raffle {
  readonly record: Query<CoinRaffle>

  constructor(private readonly id: string) {
    this.record = new Query(() => coinRaffleDetail({ activity_id: id }), 'purchases')
  }

  readonly draw = oneAtATime(() =>
    spendCoins({
      goal: `raffle ${this.id}`,
      pay: async (request_id) => {
        const { award, prize, level } = await coinRaffleDraw({ activity_id: this.id, request_id })
        return { ...prize, id: award.id, level }
      },
      refresh: () => this.record.refresh(),
      cover: showCapsule,
    }),
  )
}
