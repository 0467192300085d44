import { appEvents } from '~/api/client/events'
import { isLostResponse } from '~/api/client/request'
import { newGoodsSubscribeGetSubscribeList, type Subscription, subscriptionStatus } from '~/api/lists/subscriptions'
import { writeUserLog } from '~/device/userLog'
import { siteOptions } from '~/stores/search/siteOptions'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { openNewGoodsPage, showSubscribeResult } from './openers'

/** In points, for sites that name no price. */
export const usualPrice = 10

/** In points. */
export const noticePrice = async (siteId: string) =>
  (await siteOptions.filters(siteId).catch(() => undefined))?.new_goods_subscribe?.score ?? usualPrice

interface NewSubscription {
  siteId: string
  send: () => Promise<void>
  /** Whether one of the user's subscriptions is the new one. */
  isIt: (subscription: Subscription) => boolean
  leave: () => void
}

export async function subscribe(subscription: NewSubscription) {
  const price = await withLoading(() => noticePrice(subscription.siteId))
  if (!(await showConfirmDialog({ content: `每次短信通知消耗${price}积分，是否开启订阅新品？` }))) return
  const result = await withLoading(() => sendSubscription(subscription))
  // If the session has ended, the user signs in again and then finds their form unchanged.
  if (!userStore.isLoggedIn) return
  await showSubscribeResult(result)
  if (result?.failure !== undefined) return
  appEvents.publish('subscribeDetailList', [])
  subscription.leave()
  void openNewGoodsPage()
}

async function sendSubscription({ send, isIt }: NewSubscription) {
  try {
    await send()
    return {}
  } catch (error) {
    writeUserLog('[NewGoodsSubscribe] error:', error)
    // If only the response was lost, the subscription exists, so it is looked for in the user's list.
    const running = isLostResponse(error) ? await newGoodsSubscribeGetSubscribeList({}).catch(() => []) : []
    return running.some((one) => one.status === subscriptionStatus.running && isIt(one)) ? {} : { failure: messageOf(error) }
  }
}
