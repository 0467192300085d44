import { observable } from 'mobx'
import type { UserVipConfig } from '~/api/content/config'
import { userVipIndex, userVipReceiveMonthCoupon } from '~/api/rewards/membership'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { personalCenter } from '~/stores/user/personalCenter'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'

/** The user may get the same coupon several times. */
export type MonthlyCoupon = UserVipConfig['coupon_detail'][number]

const copyKey = ({ id }: MonthlyCoupon, copy: number) => `${id}/${copy}`

export class MonthlyCoupons {
  private readonly takenCopies = observable.set<string>()

  constructor(readonly offers: MonthlyCoupon[]) {
    makeState(this)
    this.markClaimed(offers)
  }

  /**
   * Marks the claimed coupons. The back end only sends how many there are, so more are marked only if fewer are marked so far.
   */
  private markClaimed(offers: MonthlyCoupon[]) {
    for (const offer of offers) {
      const copies = Array.from({ length: offer.cnt }, (_, copy) => copyKey(offer, copy))
      const copiesLeft = copies.filter((copy) => !this.takenCopies.has(copy))
      const missing = offer.received_cnt - (copies.length - copiesLeft.length)
      for (const copy of copiesLeft.slice(0, Math.max(0, missing))) this.takenCopies.add(copy)
    }
  }

  get total() {
    return this.offers.reduce((sum, { cnt }) => sum + cnt, 0)
  }

  get takenCount() {
    return this.takenCopies.size
  }

  isTaken(offer: MonthlyCoupon, copy: number) {
    return this.takenCopies.has(copyKey(offer, copy))
  }

  /** The user may have claimed coupons in another window, or by a request whose response was lost. */
  async refresh() {
    this.markClaimed((await userVipIndex({})).coupon_detail)
  }

  readonly claim = oneAtATime(async (offer: MonthlyCoupon, copy: number) => {
    if (this.isTaken(offer, copy)) return void showToastMessage(`${offer.coupon_info?.coupon_type_desc ?? ''}已发放到账户`)
    const isGiven = await withLoading(() => userVipReceiveMonthCoupon({ coupon_id: offer.id ? offer.id.split(':') : [] }))
    if (isGiven) {
      this.takenCopies.add(copyKey(offer, copy))
      // The tab 我的 shows how many coupons the user has.
      personalCenter.refresh().catch(() => {})
    }
    if (isGiven !== undefined) showToastMessage(isGiven ? '领取成功' : '领取失败，请稍后再试')
  })
}
