import type { AuctionBidRequest } from '~/api/checkout/auctionBid'
import { goodsGetServiceFeeByPriceJp } from '~/api/goods/bids'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

const pauseInTyping = 500

export class BidFee {
  /** In yen. Missing until the back end has responded. */
  yen?: number
  private readonly request = new LatestRequest()
  private typing?: ReturnType<typeof setTimeout>

  constructor(
    private readonly bid: () => AuctionBidRequest,
    private readonly site_id: string,
    private readonly scene: UserActionScene = {},
  ) {
    makeState(this)
  }

  loadSoon() {
    clearTimeout(this.typing)
    this.typing = setTimeout(this.load, pauseInTyping)
  }

  /** While the field is empty, the last fee stays. */
  async load() {
    const { pid, bid_price_jp: price_jp, bid_count: buy_count } = this.bid()
    if (!Number(price_jp)) return
    await this.request.send(
      () =>
        goodsGetServiceFeeByPriceJp(
          { pid, site_id: this.site_id, price_jp, buy_count },
          { pay_src: userActionSceneName(this.scene) },
        ),
      (yen) => {
        this.yen = yen
      },
      (error) => {
        this.yen = undefined
        showToastMessage(messageOf(error))
      },
    )
  }

  dispose() {
    clearTimeout(this.typing)
    this.request.cancel()
  }
}
