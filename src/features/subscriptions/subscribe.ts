import { writeUserLog } from '~/device/userLog'
import { appEvents } from '~/stores/events'
import { siteOptions } from '~/stores/search/siteOptions'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { openNewGoodsPage, showSubscribeResult } from './openers'

/** What a notice costs on a site that doesn't say it. */
const usualPrice = 10

/** What each notice of new goods costs, in points. */
export const noticePrice = async (siteId: string) =>
  (await siteOptions.filters(siteId).catch(() => undefined))?.new_goods_subscribe?.score || usualPrice

/** Subscribes once the user agrees to the price, and leads to what will be found. Answers whether it worked. */
export async function subscribe(siteId: string, send: () => Promise<void>, leave: () => void) {
  const price = await withLoading(() => noticePrice(siteId))
  if (!(await showConfirmDialog({ content: `每次短信通知消耗${price}积分，是否开启订阅新品？` }))) return
  const result = await withLoading(() => outcomeOf(send))
  // Whoever's session has ended is asked to sign in again, and finds the page as it was.
  if (!userStore.isLoggedIn) return
  await showSubscribeResult(result)
  if (result?.failure !== undefined) return
  appEvents.publish('subscribeDetailList', '')
  leave()
  void openNewGoodsPage()
}

async function outcomeOf(send: () => Promise<void>) {
  try {
    await send()
    return {}
  } catch (error) {
    writeUserLog('[NewGoodsSubscribe] error:', error)
    return { failure: messageOf(error) }
  }
}
