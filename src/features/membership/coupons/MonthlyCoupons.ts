import { observable } from 'mobx'
import type { UserVipConfig } from '~/api/content/config'
import { userVipIndex, userVipReceiveMonthCoupon } from '~/api/rewards/membership'
import { makeState } from '~/device/makeState'
import { personalCenter } from '~/stores/user/personalCenter'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'

/** A coupon of this month, of which there may be several copies. */
export type MonthlyCoupon = UserVipConfig['coupon_detail'][number]

const copyKey = ({ id }: MonthlyCoupon, copy: number) => `${id}/${copy}`

/** What a member gets each month, and what of it has been taken. */
export class MonthlyCoupons {
  private readonly taken = observable.set<string>()
  private isClaiming = false

  constructor(readonly offers: MonthlyCoupon[]) {
    makeState(this)
    this.noteTaken(offers)
  }

  private noteTaken(offers: MonthlyCoupon[]) {
    for (const offer of offers) for (let copy = 0; copy < offer.received_cnt; copy++) this.taken.add(copyKey(offer, copy))
  }

  get total() {
    return this.offers.reduce((sum, { cnt }) => sum + cnt, 0)
  }

  get takenCount() {
    return this.taken.size
  }

  isTaken(offer: MonthlyCoupon, copy: number) {
    return this.taken.has(copyKey(offer, copy))
  }

  async claim(offer: MonthlyCoupon, copy: number) {
    if (this.isTaken(offer, copy)) return void showToastMessage(`${offer.coupon_info?.coupon_type_desc ?? ''}已发放到账户`)
    if (this.isClaiming) return
    this.isClaiming = true
    const isGiven = await withLoading(() => userVipReceiveMonthCoupon({ coupon_id: offer.id ? offer.id.split(':') : [] }))
    this.isClaiming = false
    if (isGiven) {
      this.taken.add(copyKey(offer, copy))
      // Whoever has left meanwhile may look at how many there are.
      personalCenter.refresh().catch(() => {})
    } else {
      // It was taken in another window, or only the answer was lost.
      userVipIndex({}).then(
        ({ coupon_detail }) => this.noteTaken(coupon_detail),
        () => {},
      )
    }
    if (isGiven !== undefined) showToastMessage(isGiven ? '领取成功' : '领取失败，请稍后再试')
  }
}
