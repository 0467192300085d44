import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { type PrizeStatus, prizeStatus } from '../../../src/api/activities/coinPrizes.ts'
import { type CoinGoods, exchangeGoods, type Level, rafflePlans } from '../../catalogue/activities/coinPrizes.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { day, minute, now } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { addressesOf } from '../account/addresses.ts'
import { sendMessage } from '../messages/index.ts'
import { newId } from '../newId.ts'
import { schedule } from '../schedule.ts'
import { isNewcomer } from '../standing.ts'

/** Prizes from an exchange have neither. */
interface Source {
  raffle?: string
  level?: Level
}

export interface Prize extends Source {
  id: string
  goods: CoinGoods
  /** In coins. */
  price: number
  at: number
  status: PrizeStatus
  /** The address that the shopper has chosen for the prize. Changes to their address book don't affect it. */
  address?: ShippingAddress
  parcel?: string
}

/** In minutes, like `receivingTime`. */
const packingTime = 2
const receivingTime = (7 * day) / minute

export const marketLink = 'vo://mall/activity?path=pomel-market'
export const prizesLink = (status?: number) => `vo://mall/prizes${status === undefined ? '' : `?status=${status}`}`

/** Adding a prize also pays for it, see `coinsOf`. */
class Prizes {
  /** The latest first. */
  readonly all: Prize[] = []

  constructor(private readonly shopper: Shopper) {}

  findOrRefuse = (id?: string) => this.all.find((prize) => prize.id === id) ?? refuse(4001, '奖品不存在')

  add(goods: CoinGoods, price: number, source: Source = {}, at = now()) {
    const prize: Prize = { ...source, id: newId(), goods, price, at, status: prizeStatus.unclaimed }
    this.all.unshift(prize)
    return prize
  }

  claim(prize: Prize, address: ShippingAddress) {
    if (prize.address?.id === address.id) return
    if (prize.status !== prizeStatus.unclaimed) throw new Refusal(4866, '奖品已在准备寄出，不能修改地址')
    prize.address = { ...address }
    prize.status = prizeStatus.waiting
    schedule(this.shopper, packingTime, () => this.send(prize))
  }

  receive(prize: Prize) {
    if (prize.status < prizeStatus.sent) throw new Refusal(4867, '奖品还没有寄出')
    prize.status = prizeStatus.done
  }

  private send(prize: Prize) {
    this.handOver(prize)
    schedule(this.shopper, receivingTime, () => this.receive(prize))
    sendMessage(this.shopper, {
      title: '奖品已寄出',
      img: prize.goods.picture,
      content: `${prize.goods.title}<br>顺丰速运 ${prize.parcel}`,
      // The prize may have arrived by the time the shopper reads the message, so the link is made then.
      action: () => prizesLink(prize.status),
    })
  }

  private handOver(prize: Prize) {
    prize.status = prizeStatus.sent
    prize.parcel = `SF${randomFrom(`parcel of ${prize.id}`).digits(13)}`
  }

  addPast(daysAgo: number, [goods, price, source]: [CoinGoods, number, Source?], status: Prize['status']) {
    const prize = this.add(goods, price, source, now() - daysAgo * day)
    const [home] = addressesOf(this.shopper).list
    if (status === prizeStatus.unclaimed || !home) return
    if (status === prizeStatus.waiting) return this.claim(prize, home)
    prize.address = home
    this.handOver(prize)
    prize.status = status
    schedule(this.shopper, receivingTime - 3 * (day / minute), () => this.receive(prize))
  }
}

function rafflePrize(raffleId: string, level: Level, index = 0): [CoinGoods, number, Source] {
  const raffle = rafflePlans.find(({ id }) => id === raffleId)
  const goods = raffle?.prizes.find(([name]) => name === level)?.[1][index]
  if (!raffle || !goods) throw new Error(`no prize ${level} in raffle ${raffleId}`)
  return [goods, raffle.price, { raffle: raffle.title, level }]
}

function exchangedPrize(title: string): [CoinGoods, number] {
  const goods = exchangeGoods.find((one) => one.title === title)
  if (!goods) throw new Error(`nobody exchanges ${title}`)
  return [goods, goods.price]
}

export const prizesOf = memoized((shopper: Shopper) => {
  const prizes = new Prizes(shopper)
  if (isNewcomer(shopper)) return prizes
  const { unclaimed, waiting, sent, toShow, done } = prizeStatus
  prizes.addPast(16, exchangedPrize('手帐本'), done)
  prizes.addPast(15, rafflePrize('109', 'C', 1), done)
  prizes.addPast(12, rafflePrize('108', 'C'), toShow)
  prizes.addPast(7, exchangedPrize('贴纸套装'), sent)
  prizes.addPast(2, rafflePrize('109', 'C'), waiting)
  prizes.addPast(1.2, exchangedPrize('玻璃风铃'), unclaimed)
  prizes.addPast(0.6, rafflePrize('108', 'D'), unclaimed)
  return prizes
})
