import { messageKinds } from '../../src/api/account/messages.ts'
import type { Goods } from '../catalogue/goods.ts'
import { at, minute, now } from '../catalogue/time.ts'
import { type Market, memoized, type Shopper } from '../market.ts'
import { tell, tellOfGoods } from './messages/index.ts'

/** The real service takes up to three working days. */
const reviewTime = 2 * minute

interface Application {
  /** The goods or the keyword that is to be released. */
  about: Goods | string
  /** The shopper who has applied. He is missing if nobody was signed in. */
  shopper?: Shopper
  dueAt: number
}

const nameOf = (about: Goods | string) => (typeof about === 'string' ? about : about.pid)

/** Applications for goods and keywords that are withheld. Goods are always released, and so are keywords unless the law forbids them. */
class Applications {
  private open: Application[] = []
  private readonly released = new Set<string>()

  isUnderReview = (about: Goods | string) => this.open.some((one) => nameOf(one.about) === nameOf(about))
  isReleased = (goods: Goods) => this.released.has(goods.pid)

  add(about: Goods | string, shopper?: Shopper) {
    this.open.push({ about, shopper, dueAt: now() + reviewTime })
  }

  /** Decides all applications that are due by now. */
  catchUp() {
    const due = this.open.filter(({ dueAt }) => dueAt <= now())
    if (!due.length) return
    this.open = this.open.filter((one) => !due.includes(one))
    for (const application of due) at(application.dueAt, () => this.decide(application))
  }

  private decide({ about, shopper }: Application) {
    if (typeof about !== 'string') this.released.add(about.pid)
    if (!shopper) return
    if (typeof about === 'string')
      tell(shopper, {
        kind: messageKinds.service,
        title: '解除限制申请未通过',
        content: `“${about}”属于国家禁止交易的物品，不能搜索。`,
      })
    else tellOfGoods(shopper, about, '解除限制申请已通过', '现在可以购买了')
  }
}

export const applicationsIn = memoized((_: Market) => new Applications())
