import { couponCouponExchangePoint, couponGetList } from '~/api/rewards/coupons'
import { couponTypes, type UserCoupon } from '~/api/rewards/userCoupon'
import { switchToTab } from '~/navigation/tabs'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'

export class MyCoupons {
  readonly lists = new Query(() => couponGetList({}), 'purchases')

  readonly redeem = async (coupon: UserCoupon) => {
    if (coupon.coupon_type === couponTypes.score) await this.exchange(coupon)
    else switchToTab('home')
  }

  private async exchange({ id, val }: UserCoupon) {
    const content = `您可兑换${val}积分\n1积分=1日元\n可在支付国际运费时使用`
    if (!(await showConfirmDialog({ content, backCloses: false }))) return
    if (!id) return void showToastMessage('兑换失败')
    await withLoading(async () => {
      await couponCouponExchangePoint({ user_coupon_id: id })
      showToastMessage('兑换成功')
    })
  }
}
