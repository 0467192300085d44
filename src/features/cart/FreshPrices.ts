import { cartRefreshCart } from '~/api/checkout/cart'
import { timeText } from '~/api/client/chinaTime'
import { jsonToInt } from '~/api/client/read'
import { now, timeSince } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { RefreshTexts } from '~/ui/list/PullHeader'

/** When the user last updated the prices, in milliseconds since 1970; 0 if never. */
const lastTime = new StoredUserValue(SharedPreferenceKey.cartLastUpdateTime, jsonToInt)

const minInterval = 600_000
const working = '正在重新抓取购物车商品信息，请5～10分钟后查看'

export class FreshPrices {
  private last = lastTime.value
  private statusTexts: Pick<RefreshTexts, 'loading' | 'done'> = {}

  constructor() {
    makeState(this)
  }

  get texts(): RefreshTexts {
    const time = `上次更新时间：${timeText(this.last)}`
    return this.last
      ? { idle: time, beginRefresh: `${time}，松手抓取购物车商品`, ...this.statusTexts }
      : { idle: '下拉抓取购物车商品', beginRefresh: '松手抓取购物车商品', ...this.statusTexts }
  }

  async refresh() {
    const last = lastTime.value
    this.statusTexts = { loading: working, done: working }
    if (timeSince(last) < minInterval) return void showToastMessage(working)
    try {
      await cartRefreshCart({})
      lastTime.set(now())
      this.last = last
    } catch (error) {
      this.statusTexts = { ...this.statusTexts, done: messageOf(error) }
      showToastMessage(messageOf(error))
    }
  }
}
