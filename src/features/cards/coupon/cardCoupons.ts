import { observable, reaction } from 'mobx'
import { ApiError } from '~/api/client/request'
import { type CardCouponItem, couponGetListByIds, couponRefusals, userSendCoupon } from '~/api/rewards/coupons'
import { makeState } from '~/device/makeState'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'

export type CouponState = 'claimable' | 'soldOut' | 'claimed'

/** If the coupon isn't loaded yet, the user can try, and the back end decides. */
export function couponState(coupon?: CardCouponItem): CouponState {
  if (!coupon) return 'claimable'
  if (coupon.received_count >= coupon.max_receive_count) return 'claimed'
  return coupon.residual_num > 0 ? 'claimable' : 'soldOut'
}

type Change = (coupon: CardCouponItem) => Partial<CardCouponItem>

/** Refusals that also say that a coupon is gone, or that the user has it already. */
const refusals: Partial<Record<number, { message: string; change: Change }>> = {
  [couponRefusals.hasAll]: {
    message: '优惠券领取达上限',
    change: ({ max_receive_count }) => ({ received_count: max_receive_count }),
  },
  [couponRefusals.isGone]: { message: '优惠券已抢光', change: () => ({ residual_num: 0 }) },
}

/** Cards with the same coupon show the same state. */
class CardCoupons {
  private readonly coupons = observable.map<string, CardCouponItem>()
  private readonly requestedIds = new Set<string>()
  private claims = 0

  constructor() {
    makeState(this)
    reaction(() => userStore.currentUserId, this.forgetClaims)
  }

  find(coupon_id: string) {
    return this.coupons.get(coupon_id)
  }

  /** Stores a page's details of a coupon until the coupon itself is loaded. */
  addPreview(coupon: CardCouponItem) {
    if (coupon.coupon_id && !this.coupons.has(coupon.coupon_id)) this.coupons.set(coupon.coupon_id, coupon)
  }

  /** Returns the coupons that exist. */
  async load(ids: string[]): Promise<CardCouponItem[]> {
    if (!ids.length) return []
    const { currentUserId } = userStore
    const { claims } = this
    const coupons = await couponGetListByIds({ coupon_ids: ids.join(',') })
    // Loads them again if another user has signed in, or if a coupon was taken, since the request was sent.
    if (currentUserId !== userStore.currentUserId || claims !== this.claims) return this.load(ids)
    for (const coupon of coupons) this.coupons.set(coupon.coupon_id, coupon)
    return coupons
  }

  async claim(coupon_id: string) {
    const state = couponState(this.find(coupon_id))
    if (state === 'claimed') return showToastMessage('已领取过此优惠券')
    if (state === 'soldOut') return showToastMessage('优惠券已抢光')
    if (this.requestedIds.has(coupon_id)) return
    this.requestedIds.add(coupon_id)
    try {
      if (await ensureLoggedInAsync()) await withLoading(() => this.sendClaim(coupon_id))
    } finally {
      this.requestedIds.delete(coupon_id)
    }
  }

  private forgetClaims() {
    for (const id of this.coupons.keys()) this.change(id, () => ({ received_count: 0 }))
  }

  private change(coupon_id: string, change: Change) {
    const coupon = this.find(coupon_id)
    if (coupon) this.coupons.set(coupon_id, { ...coupon, ...change(coupon) })
  }

  private async sendClaim(coupon_id: string) {
    try {
      await userSendCoupon({ coupon_id })
      this.claims++
      this.change(coupon_id, ({ received_count }) => ({ received_count: received_count + 1 }))
      showToastMessage('已领取')
      personalCenter.refresh().catch(() => {})
    } catch (error) {
      const refusal = error instanceof ApiError && refusals[error.code]
      if (!refusal) throw error
      this.change(coupon_id, refusal.change)
      showToastMessage(refusal.message)
    }
  }
}

export const cardCoupons = new CardCoupons()
