import { useEffect, useMemo, useState } from 'react'
import { jsonToString, listOf, orEmpty } from '~/api/client/read'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { cardKind } from '../card'
import { CouponRow } from '../coupon/CouponRow'
import { cardCoupons } from '../coupon/cardCoupons'
import { type CouponGroup, couponGroup, firstOpenGroup } from '../coupon/couponGroup'
import { GroupBar, groupBarFields } from '../coupon/GroupBar'
import { CardBackground } from '../parts/CardBackground'
import { color, itemRecord, tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'

const conf = itemRecord({ ...groupBarFields, bg_color: color, bg_img: jsonToString, btn_bg_color: color, btn_color: color })

/** Coupons that users can get in groups, each at its own time. */
export default cardKind(tolerantConf(conf), orEmpty(listOf(couponGroup)), function GrabCouponCard(props) {
  const { conf, list } = props.card
  const [chosenGroup, setChosenGroup] = useState({ index: -1, start: '' })
  const firstOpen = useMemo(() => firstOpenGroup(list), [list])
  // The card may show the groups of the last visit first. If today's have another group at the index that the user
  // tapped, their choice no longer counts.
  const selected = list[chosenGroup.index]?.group_start_time === chosenGroup.start ? chosenGroup.index : firstOpen
  const { currentUserId } = userStore
  const { reconnects } = connection
  // Loads the coupons again for another user, since they may have received others.
  useEffect(() => void loadCoupons(list), [list, currentUserId, reconnects])
  const group = list[selected]
  return (
    <div className="relative overflow-hidden" style={{ backgroundColor: conf.bg_img ? undefined : conf.bg_color }}>
      <CardBackground className="w-full" imageUrl={conf.bg_img} />
      <GroupBar
        barStyle={conf}
        groups={list}
        selected={selected}
        onSelect={(index) => setChosenGroup({ index, start: list[index]?.group_start_time ?? '' })}
      />
      <ul className="relative">
        {group?.coupon_group.map((entry, index) => {
          const { coupon_id, material_item_id: value } = entry
          const claim = () =>
            tapCard(props, { item: entry, index, act: () => cardCoupons.claim(coupon_id), value, extra: { coupon_id } })
          return (
            <CouponRow
              key={`${index} ${coupon_id}`}
              group={group}
              entry={entry}
              color={conf.btn_color}
              bg_color={conf.btn_bg_color}
              onClaim={claim}
            />
          )
        })}
      </ul>
    </div>
  )
})

function loadCoupons(groups: CouponGroup[]) {
  const entries = groups.flatMap(({ coupon_group }) => coupon_group)
  for (const { coupon_model } of entries) if (coupon_model) cardCoupons.addPreview(coupon_model)
  cardCoupons.load(entries.map(({ coupon_id }) => coupon_id)).catch(() => {})
}
