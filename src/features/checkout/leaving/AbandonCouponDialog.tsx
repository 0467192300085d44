import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { UserCoupon } from '~/api/rewards/userCoupon'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { CountdownText } from '~/ui/text/time/CountdownText'

export interface AbandonedCoupon {
  coupon: UserCoupon
  /** When a new user's coupon expires, in seconds since 1970. */
  until?: number
}

/** While the dialog shows, the back button confirms that the user leaves. */
export default observer(function AbandonCouponDialog({ coupon, until, close, layer }: LayerProps<AbandonedCoupon, boolean>) {
  useEffect(() => {
    layer.backResult = true
  }, [layer])
  return (
    <>
      <div className="px-24 pt-24 pb-20 text-center">
        <h2 className="text-balance font-semibold text-16 leading-22">当前有以下优惠可用，确定放弃么？</h2>
        <div className="mt-15 rounded-12 bg-cream px-12 py-15 text-amber">
          <p className="font-digit font-semibold text-30 leading-36">
            {coupon.val_desc}
            {coupon.unit && <small className="ml-2 font-sans text-16">{coupon.unit}</small>}
          </p>
          <h3 className="mt-4 font-medium text-14 text-ink leading-20">{coupon.coupon_type_desc || coupon.title}</h3>
          <p className="line-clamp-2 text-12 text-ink/75 leading-18">{coupon.content}</p>
          <div className="mt-8 text-13">
            {until ? (
              <>
                <CountdownText end={until} className="font-medium" endedText="00:00:00" /> 后过期
              </>
            ) : (
              <HtmlContentView html={coupon.expire_cutdown} />
            )}
          </div>
        </div>
      </div>
      <DialogButtons cancelText="去意已决" confirmText="我再想想" onAnswer={(stays) => close(!stays)} />
    </>
  )
})
