import { jsonToStringList } from '~/api/client/read'
import { type CardCouponItem, couponGetRecommendCoupons } from '~/api/rewards/coupons'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { cardCoupons } from './cardCoupons'

interface CouponSource {
  /** The ids of the coupons, one on each line. */
  coupon_ids: string
  /** 1: the back end chooses the coupons, and `coupon_ids` doesn't count. */
  need_recommend_conf: number
  coupon_sort: string
  recommend_position: string
}

/** The ids of the cards that had no coupon for the user at their last visit. */
const emptyCards = new StoredUserValue('kept_cards_without_coupons', jsonToStringList)

export class OfferedCoupons {
  private ids: string[] = []
  private status: 'loading' | 'loaded' | 'failed' = 'loading'
  private readonly request = new LatestRequest()

  constructor(private readonly card_id: string) {
    makeState(this)
  }

  get isLoading() {
    return this.status === 'loading'
  }

  get hasFailed() {
    return this.status === 'failed'
  }

  /**
   * Whether no coupon is offered. Until the coupons are loaded, the last visit decides, since reserving space in vain would move
   * what is below.
   */
  get isEmpty() {
    if (this.list.length || this.hasFailed) return false
    return this.status === 'loaded' || emptyCards.value.includes(this.card_id)
  }

  get list() {
    return this.ids.flatMap((id) => cardCoupons.find(id) ?? [])
  }

  async load(source: CouponSource) {
    this.status = 'loading'
    await this.request.send(
      async () => {
        const ids = await fetchCouponIds(source)
        return ids.length ? (await cardCoupons.load(ids)).map(idOf) : this.ids
      },
      (ids) => {
        this.ids = ids
        this.status = 'loaded'
        const others = emptyCards.value.filter((id) => id !== this.card_id)
        emptyCards.set(ids.length ? others : [...others, this.card_id])
      },
      () => {
        this.status = 'failed'
      },
    )
  }
}

const idOf = ({ coupon_id }: CardCouponItem) => coupon_id

async function fetchCouponIds({ coupon_ids, need_recommend_conf, coupon_sort, recommend_position }: CouponSource) {
  if (need_recommend_conf !== 1) return coupon_ids.split('\n').filter(Boolean)
  const position = recommend_position && { recommend_position }
  return (await couponGetRecommendCoupons({ coupon_sort: coupon_sort || 'created_at', ...position })).map(idOf)
}
