import type { Goods } from '../catalogue/goods.ts'
import { type Market, memoized, type Shopper } from '../market.ts'
import { sendGoodsMessage, sendMessage } from './messages/index.ts'
import { schedule } from './schedule.ts'

/** In minutes. */
const reviewTime = 2

/** An item, or a search keyword. */
type Withheld = Goods | string
const nameOf = (about: Withheld) => (typeof about === 'string' ? about : about.pid)

/** Applications to release withheld items and keywords. Items are always released, keywords never, since the law forbids them. */
class Applications {
  private readonly states = new Map<string, 'inReview' | 'released' | 'refused'>()

  constructor(private readonly market: Market) {}

  isUnderReview = (about: Withheld) => this.states.get(nameOf(about)) === 'inReview'
  isReleased = (goods: Goods) => this.states.get(goods.pid) === 'released'

  /** Without a shopper, the result is sent to no one. */
  add(about: Withheld, shopper?: Shopper) {
    this.states.set(nameOf(about), 'inReview')
    schedule(this.market, reviewTime, () => {
      this.states.set(nameOf(about), typeof about === 'string' ? 'refused' : 'released')
      if (shopper) sendResult(shopper, about)
    })
  }
}

function sendResult(shopper: Shopper, about: Withheld) {
  if (typeof about !== 'string') return sendGoodsMessage(shopper, about, '解除限制申请已通过', '现在可以购买了')
  const content = `“${about}”属于国家禁止交易的物品，不能搜索。`
  sendMessage(shopper, { title: '解除限制申请未通过', content })
}

export const applicationsIn = memoized((market: Market) => new Applications(market))
