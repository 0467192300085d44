import {
  type CoinGoods,
  exchangeGoods,
  type RafflePlan,
  raffleInterval,
  rafflePlans,
} from '../../catalogue/activities/coinPrizes.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { day, now } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { type Market, memoized, type Shopper } from '../../market.ts'
import { coinsOf } from './coins.ts'
import { prizesOf } from './prizes.ts'

export interface Raffle extends RafflePlan {
  startsAt: number
  endsAt: number
}

const isSoon = ({ startsAt }: Raffle) => startsAt > now()
const isOver = ({ endsAt }: Raffle) => endsAt <= now()

/** All shoppers of a market share the same stock. */
class CoinMarket {
  /** The latest round of each raffle, by its id. */
  private readonly rounds = new Map<string, Raffle>()
  readonly goods = exchangeGoods
  private readonly takenCounts = new Map<CoinGoods, number>()
  private draws = 0

  constructor(private readonly openedAt: number) {}

  get raffles() {
    return rafflePlans.map((plan) => this.roundOf(plan))
  }

  /** A day after a round has ended, the next one is announced, with new prizes. */
  private roundOf(plan: RafflePlan) {
    const { id, from, to, prizes } = plan
    const passed = to > 0 ? Math.ceil((now() - this.openedAt - to - day) / raffleInterval) : 0
    const opensAt = this.openedAt + Math.max(0, passed) * raffleInterval
    const known = this.rounds.get(id)
    if (known?.endsAt === opensAt + to) return known
    const copies = prizes.map(([level, all]): (typeof prizes)[number] => [level, all.map((goods) => ({ ...goods }))])
    const round = { ...plan, prizes: copies, startsAt: opensAt + from, endsAt: opensAt + to }
    this.rounds.set(id, round)
    return round
  }

  get soon() {
    return this.raffles.filter(isSoon).sort((a, b) => a.startsAt - b.startsAt)
  }
  get running() {
    return this.raffles.filter((raffle) => !isSoon(raffle) && !isOver(raffle)).sort((a, b) => a.endsAt - b.endsAt)
  }
  get over() {
    return this.raffles.filter(isOver).sort((a, b) => b.endsAt - a.endsAt)
  }

  leftOf = (goods: CoinGoods) => goods.pieces - (this.takenCounts.get(goods) ?? 0)

  findRaffleOrRefuse = (id?: string) => this.raffles.find((raffle) => raffle.id === id) ?? refuse(4860, '活动不存在')

  findGoodsOrRefuse = (id?: string) => this.goods.find((goods) => goods.id === id) ?? refuse(4860, '活动不存在')

  /** Every draw wins a prize, and each piece in stock is equally likely. */
  draw(shopper: Shopper, raffle: Raffle) {
    if (isSoon(raffle)) throw new Refusal(4861, '活动还没有开始')
    if (isOver(raffle)) throw new Refusal(4862, '活动已结束')
    const pieces = raffle.prizes.flatMap(([level, all]) =>
      all.flatMap((goods) => Array.from({ length: this.leftOf(goods) }, () => ({ level, goods }))),
    )
    if (!pieces.length) throw new Refusal(4863, '奖品已全部抽完')
    assertCoins(shopper, raffle.price)
    const { level, goods } = randomFrom(`draw ${this.draws++} of ${shopper.phone}`).oneOf(pieces)
    this.take(goods)
    return prizesOf(shopper).add(goods, raffle.price, { raffle: raffle.title, level })
  }

  exchange(shopper: Shopper, id?: string) {
    const goods = this.findGoodsOrRefuse(id)
    if (!this.leftOf(goods)) throw new Refusal(4865, '奖品已兑完')
    assertCoins(shopper, goods.price)
    this.take(goods)
    return prizesOf(shopper).add(goods, goods.price)
  }

  private take(goods: CoinGoods) {
    this.takenCounts.set(goods, (this.takenCounts.get(goods) ?? 0) + 1)
  }
}

function assertCoins(shopper: Shopper, price: number) {
  const missing = price - coinsOf(shopper).balance
  if (missing > 0) throw new Refusal(4864, `柚子币不足，还差${missing}枚`)
}

export const coinMarketOf = memoized((market: Market) => new CoinMarket(market.startedAt))
