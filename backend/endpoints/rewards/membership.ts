import { adTypes, couponUnits, type UserVipConfig, type VipPrivilege } from '../../../src/api/content/config.ts'
import * as api from '../../../src/api/rewards/membership.ts'
import { levelBand, levels } from '../../catalogue/membership/levels.ts'
import { monthlyCoupons } from '../../catalogue/membership/monthlyCoupons.ts'
import { privilegeGroups, privilegesAt } from '../../catalogue/membership/privileges.ts'
import { shortTimeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseIds, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Market, Shopper } from '../../market.ts'
import { maxSubscriptionsOf } from '../../people/lists/subscriptions.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { canBePrioritized } from '../../people/orders/order.ts'
import { cardValueOf, couponType } from '../../people/rewards/couponRecord.ts'
import { giveCoupon } from '../../people/rewards/coupons.ts'
import { activeValueOf, firstLevel, levelOf, reachedLevel, vipProgressOf } from '../../people/rewards/membership.ts'
import { priorityTurnsLeft, usedBy } from '../../people/rewards/monthlyUse.ts'
import { drawingUrl } from '../../pictures/urls.ts'

const pageSize = 10
const pictureOf = (icon: string, band: number) => drawingUrl(`vip-${icon}-${band}`)

export const levelRecords = levels.map(
  ({ level, name, value }): JsonOf<UserVipConfig['level'][number]> => ({
    level,
    name,
    icon: drawingUrl(`vip-prize-${levelBand(level)}`),
    icon_l: drawingUrl(`vip-emblem-${level}`),
    min_active_value: value,
    show_privilege_ids: privilegesAt(level).flatMap(({ id, isNew }) => (isNew ? [id] : [])),
  }),
)

const privilegeRecords = (level: number) =>
  privilegesAt(level).map(
    ({ id, name, icon, worth, action }): JsonOf<VipPrivilege> => ({
      id,
      name,
      action,
      icon: pictureOf(icon, levelBand(level)),
      level_cond: { desc: worth, level },
      cond: [{ desc: worth, level }],
    }),
  )

export const levelIcons = [1, 2, 3, 4].map(
  (band): JsonOf<UserVipConfig['icon_group'][number]> => ({
    level_list: levels.flatMap(({ level }) => (levelBand(level) === band ? [level] : [])),
    icon_group: privilegeGroups.map(({ title, privileges }) => ({
      title,
      icon_list: privileges.map(({ id, name, icon, action }) => ({ id, action, icon: pictureOf(icon, band), slogan: name })),
    })),
  }),
)

const allPrivileges = Object.fromEntries(levels.map(({ level }) => [level, privilegeRecords(level)]))

/** Congratulates a shopper who has reached a higher level, once for each level, and only after its gift has arrived. */
export function levelUpAd(shopper: Shopper, { statistics }: Market) {
  const level = reachedLevel(shopper)
  const id = `level-${level}-${shopper.uid}`
  if (level <= firstLevel(shopper) || statistics.some(({ ns, ent }) => ns === 'popup' && ent === id)) return undefined
  // The configuration has the icons.
  const new_privilege = allPrivileges[level]?.map(({ icon: _, ...privilege }) => privilege)
  return { id, type: adTypes.newLevel, detail: { new_level: level, new_privilege } }
}

const couponsFor = (shopper: Shopper) => monthlyCoupons(Math.max(1, levelOf(shopper)))

const couponRecords = (shopper: Shopper) =>
  couponsFor(shopper).map(
    ({ coupon, count }): JsonOf<UserVipConfig['coupon_detail'][number]> => ({
      id: coupon.id,
      cnt: count,
      received_cnt: usedBy(shopper).of(coupon.id),
      coupon_unit: coupon.unit === '折' ? couponUnits.rate : couponUnits.yen,
      coupon_info: {
        coupon_type: couponType(coupon),
        coupon_type_desc: coupon.name,
        val: cardValueOf(coupon),
        order_min_price_jp: coupon.minimum,
        content: coupon.content ?? '',
        site_id: coupon.place ? [coupon.place.id] : [],
        site_name: coupon.place?.name ?? '',
      },
    }),
  )

function claimCoupon(shopper: Shopper, id: string) {
  const offer = couponsFor(shopper).find(({ coupon }) => coupon.id === id)
  // The first order makes a member at once, but brings coupons only when it can't be refunded any more.
  if (!reachedLevel(shopper)) throw new Refusal(1, '首个订单买下后即可领取')
  if (!offer) throw new Refusal(1, '当前等级不能领取这张券')
  if (usedBy(shopper).of(id) >= offer.count) throw new Refusal(1, '本月已领完，下个月再来吧')
  usedBy(shopper).add(id)
  giveCoupon(shopper, offer.coupon)
}

export const vip: Endpoints = {
  '/UserVip/index': (_, { user }): ResponseOf<typeof api.userVipIndex> => ({
    level: levelRecords,
    all_privilege: allPrivileges,
    icon_group: levelIcons,
    is_paid: levelOf(user) > 0,
    coupon_detail: couponRecords(user),
  }),
  '/UserVip/getValueList': (
    { max_id }: FieldsOf<typeof api.userVipGetValueList>,
    { user },
  ): ResponseOf<typeof api.userVipGetValueList> => {
    const { entries } = activeValueOf(user)
    const from = entries.findIndex(({ id }) => id === max_id) + 1
    const list = entries.slice(from, from + pageSize)
    return {
      list: list.map(
        ({ id, amount, reason, at }): JsonOf<api.VipActiveValueRecord> => ({
          id,
          value: amount,
          src_desc: reason,
          active_at: shortTimeText(at),
        }),
      ),
      max_id: from + pageSize < entries.length ? Number(list.at(-1)?.id) : 0,
    }
  },
  '/UserVip/receiveMonthCoupon': (
    { coupon_id }: FieldsOf<typeof api.userVipReceiveMonthCoupon>,
    { user },
  ): ResponseOf<typeof api.userVipReceiveMonthCoupon> => {
    for (const id of parseIds(coupon_id, '请选择优惠券')) claimCoupon(user, id)
    return true
  },
  '/UserVip/getUserPrivilege': ({ privilege_type }: FieldsOf<typeof api.userVipGetUserPrivilege>, { user }) => {
    const { level } = vipProgressOf(user)
    if (privilege_type === String(api.privileges.priorityPurchase))
      return { remaining_priority: priorityTurnsLeft(user), user_vip_level: level }
    return { cnt: maxSubscriptionsOf(user), user_vip_level: level }
  },
  '/UserVip/applyPriorityPurchase': ({ order_sn }: FieldsOf<typeof api.userVipApplyPriorityPurchase>, { user }) => {
    const orders = ordersOf(user)
    const order = orders.findOrRefuse(order_sn)
    if (!canBePrioritized(order)) throw new Refusal(1, '这个订单不能申请优先代购')
    if (priorityTurnsLeft(user) <= 0) throw new Refusal(1, '本月优先代购次数已用完')
    orders.prioritize(order)
    usedBy(user).add('turns')
  },
}
