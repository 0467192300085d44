import { makeAutoObservable } from 'mobx'
import { type CardCouponItem, couponGetRecommendCoupons } from '~/api/coupons'
import { cardCoupons } from './cardCoupons'

export interface CouponSource {
  /** A line for each. */
  coupon_ids: string
  /** 1: the back end chooses, and the ids don't count. */
  need_recommend_conf: number
  coupon_sort: string
  recommend_position: string
}

/** The coupons that a card offers side by side. */
export class OfferedCoupons {
  private ids: string[] = []
  isLoading = true
  hasFailed = false
  private newest = 0

  constructor() {
    makeAutoObservable<this, 'newest'>(this, { newest: false }, { autoBind: true })
  }

  get list() {
    return this.ids.flatMap((id) => cardCoupons.find(id) ?? [])
  }

  /** Asks anew. What is there stays until the answer comes. */
  async load(source: CouponSource) {
    const load = ++this.newest
    this.isLoading = true
    this.hasFailed = false
    try {
      const ids = await chosenIds(source)
      const coupons = await cardCoupons.load(ids)
      if (load === this.newest && ids.length) this.ids = coupons.map(idOf)
    } catch {
      if (load === this.newest) this.hasFailed = true
    } finally {
      if (load === this.newest) this.isLoading = false
    }
  }
}

const idOf = ({ coupon_id }: CardCouponItem) => coupon_id

async function chosenIds({ coupon_ids, need_recommend_conf, coupon_sort, recommend_position }: CouponSource) {
  if (need_recommend_conf !== 1) return coupon_ids.split('\n').filter(Boolean)
  const position = recommend_position && { recommend_position }
  return (await couponGetRecommendCoupons({ coupon_sort: coupon_sort || 'created_at', ...position })).map(idOf)
}
