import { noSuchSubscription } from '../../../src/api/lists/subscriptions.ts'
import { isNotBlocked } from '../../catalogue/currentMarket.ts'
import { createGoodsLike } from '../../catalogue/generators/arrivals.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { entryForLevel } from '../../catalogue/membership/levels.ts'
import { maxSubscriptions } from '../../catalogue/membership/privileges.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { day, minute, now, runAt } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { asSeenBy } from '../asSeenBy.ts'
import { sendMessage } from '../messages/index.ts'
import { newId } from '../newId.ts'
import { levelOf } from '../rewards/membership.ts'
import { pointsOf } from '../rewards/points.ts'
import { isNewcomer } from '../standing.ts'
import { blocksOf } from './blocks.ts'
import { pastWatches, type Watch } from './watches.ts'

/** In points. */
export const noticePrice = 10
const maxAge = 30 * day

export const maxSubscriptionsOf = (shopper: Shopper) => entryForLevel(maxSubscriptions, Math.max(1, levelOf(shopper)))?.value ?? 0

interface Subscription {
  id: string
  watch: Watch
  isStopped: boolean
  /** How many goods were checked for the subscription so far. */
  total: number
  nextCheckAt: number
  checks: number
}

export interface FoundGoods {
  id: string
  goods: Goods
  at: number
  isSeen: boolean
}

/** The first check comes soon, to try it out. Afterwards there is one a day. */
const pauseAfter = (checks: number) => (checks ? day : minute / 2)

class Subscriptions {
  /** The latest first. */
  all: Subscription[] = []
  found: FoundGoods[] = []

  constructor(private readonly shopper: Shopper) {}

  get unseen() {
    return this.goodsFound(false)
  }

  goodsFound(isSeen: boolean) {
    return this.found.filter((one) => one.isSeen === isSeen && one.at > now() - maxAge && isNotBlocked(one.goods))
  }

  findOrRefuse = (id = '') => this.all.find((one) => one.id === id) ?? refuse(noSuchSubscription, '该订阅不存在或已删除')

  add(watch: Watch) {
    if (this.all.some((one) => one.watch.key === watch.key)) throw new Refusal(1, '您已订阅过，可在“订阅配置”中查看')
    this.assertWorthwhile(watch)
    this.all = [this.createSubscription(watch), ...this.all]
  }

  stop(id?: string) {
    this.findOrRefuse(id).isStopped = true
  }

  reopen(id?: string) {
    const subscription = this.findOrRefuse(id)
    if (!subscription.isStopped) return
    this.assertWorthwhile(subscription.watch)
    subscription.isStopped = false
    subscription.checks = 0
    subscription.nextCheckAt = now() + pauseAfter(0)
  }

  delete(id?: string) {
    const gone = this.findOrRefuse(id)
    this.all = this.all.filter((one) => one !== gone)
  }

  markSeen(ids: string[]) {
    for (const one of this.found) if (!ids.length || ids.includes(one.id)) one.isSeen = true
  }

  catchUp() {
    for (const subscription of this.all)
      while (!subscription.isStopped && subscription.nextCheckAt <= now())
        runAt(subscription.nextCheckAt, () => this.check(subscription))
  }

  createSubscription = (watch: Watch): Subscription => ({
    id: newId(),
    watch,
    isStopped: false,
    total: watch.present().length,
    nextCheckAt: now() + pauseAfter(0),
    checks: 0,
  })

  addFound(goods: Goods[], isSeen = false) {
    const entries = goods.map((item) => ({ id: newId(), goods: item, at: now(), isSeen }))
    this.found = [...entries, ...this.found]
  }

  private assertWorthwhile({ seller }: Watch) {
    if (seller && blocksOf(this.shopper).sellers.has(seller.id)) throw new Refusal(1, '您已屏蔽该卖家，解除屏蔽后才能订阅')
    const max = maxSubscriptionsOf(this.shopper)
    if (this.all.filter(({ isStopped }) => !isStopped).length >= max)
      throw new Refusal(1, `当前会员等级最多可订阅${max}条，请先停止或删除其他订阅`)
    if (pointsOf(this.shopper).total < noticePrice) throw new Refusal(1, `积分不足，每次通知需要${noticePrice}积分`)
  }

  private check(subscription: Subscription) {
    const { watch } = subscription
    const points = pointsOf(this.shopper)
    if (points.total < noticePrice) {
      subscription.isStopped = true
      sendMessage(this.shopper, {
        title: '新品订阅已关闭',
        content: `积分余额不足，“${watch.name}”的订阅已自动关闭。`,
      })
      return
    }
    const seed = `${this.shopper.phone} ${watch.key} ${this.found.length} ${subscription.checks}`
    // Goods that the shopper has blocked are neither announced nor charged for.
    const fits = (goods: Goods) => watch.fits(goods) && isNotBlocked(goods)
    const arrived = createGoodsLike(watch.present(), randomFrom(seed).integer(1, 4), seed, fits)
    subscription.checks++
    subscription.nextCheckAt = now() + pauseAfter(subscription.checks)
    subscription.total += watch.present().length + arrived.length
    if (!arrived.length) return
    this.addFound(arrived)
    points.add(-noticePrice, '新品订阅通知')
    sendMessage(this.shopper, {
      title: '订阅上新啦',
      img: arrived[0]?.pictures[0],
      content: `“${watch.name}”有${arrived.length}件新品，可在“我的－新品订阅”中查看。`,
      action: 'vo://mall/new_goods',
    })
  }
}

const stored = memoized((shopper: Shopper) => {
  const subscriptions = new Subscriptions(shopper)
  return isNewcomer(shopper) ? subscriptions : withPast(subscriptions)
})

function withPast(subscriptions: Subscriptions) {
  subscriptions.all = pastWatches().map((watch, index) => ({
    ...subscriptions.createSubscription(watch),
    isStopped: index === 2,
    nextCheckAt: now() + day,
    checks: 1,
  }))
  for (const daysAgo of [9, 4, 2, 1])
    runAt(now() - daysAgo * day, () => {
      for (const { watch } of subscriptions.all)
        subscriptions.addFound(createGoodsLike(watch.present(), 2, `${watch.key} ${daysAgo}`, watch.fits), daysAgo > 1)
    })
  return subscriptions
}

export function subscriptionsOf(shopper: Shopper) {
  const subscriptions = stored(shopper)
  asSeenBy(shopper, () => subscriptions.catchUp())
  return subscriptions
}
