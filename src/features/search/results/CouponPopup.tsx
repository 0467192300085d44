import { observer } from 'mobx-react-lite'
import type { SearchCouponPopup } from '~/api/search/goods'
import type { LayerProps } from '~/navigation/opener'
import { ClosePopupButton } from '~/ui/feedback/popups/ClosePopupButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export default observer(function CouponPopup({
  coupon,
  isReceived,
  close,
}: LayerProps<{ coupon: SearchCouponPopup; isReceived?: boolean }, boolean>) {
  const [picture, size] = isReceived ? [coupon.img_success, coupon.size_success] : [coupon.img, coupon.size]
  const [width, height] = size.split('x').map(Number)
  return (
    <div className="grid w-[min(88vw,422px)] justify-items-center gap-20">
      <h2 className="sr-only">优惠券</h2>
      <button
        className="max-h-[70vh] w-full active:opacity-90"
        aria-label={isReceived ? '去使用' : '领取优惠券'}
        onClick={() => close(true)}
      >
        <RetryNetworkImage
          imageUrl={picture}
          className="mx-auto max-h-[70vh] w-full object-contain"
          ratio={width && height ? width / height : undefined}
        />
      </button>
      <ClosePopupButton onClick={close} />
    </div>
  )
})
