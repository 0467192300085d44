import { useEffect, useState } from 'react'
import { jsonToInt, jsonToString, withDefault } from '~/api/client/read'
import { userStore } from '~/stores/user/user'
import { RetryLine } from '~/ui/state/RetryLine'
import { cardKind, noList } from '../card'
import { CouponTicket } from '../coupon/CouponTicket'
import { cardCoupons } from '../coupon/cardCoupons'
import { OfferedCoupons } from '../coupon/OfferedCoupons'
import { CardBackground } from '../parts/CardBackground'
import { color, height, itemRecord, paddings, ratio, spacing, tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { designUnits, paddingStyle, screenWidth, textSize } from '../parts/units'

const conf = itemRecord({
  bg_model: jsonToString,
  bg_color: color,
  bg_img: jsonToString,
  bg_img_scale: ratio,
  bg_height: withDefault(height, 0),
  ...paddings,
  box_img: jsonToString,
  box_color: color,
  box_padding_top: withDefault(spacing, 0),
  box_radius: withDefault(spacing, 0),
  coupon_tag_color: color,
  coupon_tag_bg_color: color,
  coupon_price_color: color,
  coupon_desc_color: color,
  coupon_tip_color: color,
  coupon_btn_bg_color: color,
  coupon_btn_color: color,
  coupon_ids: jsonToString,
  need_recommend_conf: jsonToInt,
  recommend_position: jsonToString,
  coupon_sort: jsonToString,
})

/** The usual height of the coupons: their lines grow with the text size, but the space between them doesn't. */
const usualHeight = `calc(70px + ${textSize(81)})`

export default cardKind(tolerantConf(conf), noList, function CouponRecommendCard(props) {
  const { conf } = props.card
  const [coupons] = useState(() => new OfferedCoupons(props.card.page_card_id))
  const { currentUserId } = userStore
  // Loads the coupons again for another user, since they may have received others.
  useEffect(() => void coupons.load(conf), [coupons, conf, currentUserId])

  if (coupons.isEmpty) return null
  const isAsHighAsPicture = conf.bg_model.toLowerCase() !== 'v1' && conf.bg_img_scale
  return (
    <div
      className="relative overflow-hidden"
      style={{
        minHeight: isAsHighAsPicture ? `calc(${screenWidth} / ${conf.bg_img_scale})` : designUnits(conf.bg_height),
        ...paddingStyle(conf),
        backgroundColor: conf.bg_color,
      }}
    >
      <CardBackground imageUrl={conf.bg_img} />
      <div
        className="relative overflow-hidden"
        style={{
          paddingTop: designUnits(conf.box_padding_top),
          borderRadius: designUnits(conf.box_radius),
          backgroundColor: conf.box_img ? undefined : conf.box_color,
        }}
      >
        <CardBackground className="size-full object-fill" imageUrl={conf.box_img} />
        <ul
          className={`relative flex gap-8 sideways pb-8 snapshot:invisible ${conf.padding_left ? 'px-8' : 'px-15'}`}
          style={{ height: coupons.list.length ? undefined : usualHeight }}
        >
          {coupons.list.map((coupon, index) => (
            <CouponTicket
              key={`${index} ${coupon.coupon_id}`}
              coupon={coupon}
              colors={conf}
              onClaim={() => tapCard(props, { index, act: () => cardCoupons.claim(coupon.coupon_id), value: coupon.coupon_id })}
            />
          ))}
          {!coupons.list.length && coupons.isLoading && <BlankTickets />}
          {!coupons.list.length && coupons.hasFailed && (
            <RetryLine className="flex-1 justify-center" onRetry={() => coupons.load(conf)} />
          )}
        </ul>
      </div>
    </div>
  )
})

const BlankTickets = () => [1, 2, 3, 4].map((index) => <li key={index} className="w-108 shrink-0 rounded-12 bg-white/60" />)
