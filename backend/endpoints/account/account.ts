import type * as api from '../../../src/api/account/account.ts'
import { orderStatus } from '../../../src/api/orders/status.ts'
import { bidStatus, orderListTabs } from '../../../src/api/orders/tabs.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { day, now, timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Market, Shopper } from '../../market.ts'
import { isVerified } from '../../people/account/identities.ts'
import { closedNumbers } from '../../people/account/phones.ts'
import { findInviter, inviteCodeOf, profileOf } from '../../people/account/profile.ts'
import { diceBoardOf } from '../../people/activities/diceBoard.ts'
import { balanceOf } from '../../people/balance.ts'
import { freePurchasesOf } from '../../people/freebuy/index.ts'
import { blocksOf } from '../../people/lists/blocks.ts'
import { favouritesCount } from '../../people/lists/favourites.ts'
import { footprintsOf } from '../../people/lists/footprints.ts'
import { subscriptionsOf } from '../../people/lists/subscriptions.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { heldBalance } from '../../people/orders/money.ts'
import { isUnderway } from '../../people/orders/order.ts'
import { hasOpenComplaint } from '../../people/orders/warehouse/examination.ts'
import { cancelPaymentsFor } from '../../people/payments.ts'
import { ownPostsAmong } from '../../people/posts/index.ts'
import { usableCoupons } from '../../people/rewards/coupons.ts'
import { vipProgressOf } from '../../people/rewards/membership.ts'
import { expiringPoints, pointsOf } from '../../people/rewards/points.ts'
import { isNewcomer } from '../../people/standing.ts'

const maxNicknameLength = 12
const forInvited = 100

const canNameInviter = (user: Shopper) => isNewcomer(user) && now() < user.joinedAt + day

const maskPhone = (phone: string) => phone.replace(/^(\d{3})\d{4}/, '$1****')

function personalInfo(user: Shopper): api.PersonalCenterInfo {
  const { nickname, avatar, inviter } = profileOf(user)
  const blocked = blocksOf(user)
  const orders = ordersOf(user)
  const subscriptions = subscriptionsOf(user)
  return {
    user_info: {
      nickname,
      avatar,
      phone: maskPhone(user.phone),
      is_auth: isVerified(user),
      invite_info: {
        invite_code: inviter?.invite_code ?? '',
        can_bind_inviter: !inviter && canNameInviter(user),
        user: inviter,
      },
    },
    score_info: { is_sign_in: diceBoardOf(user).hasSignedToday, score: pointsOf(user).total },
    order_stat: {
      [orderListTabs.paid]: orders.onTab(orderListTabs.paid).length,
      [orderListTabs.inHouse]: orders.onTab(orderListTabs.inHouse).length,
      [orderListTabs.pendingReceive]: orders.onTab(orderListTabs.pendingReceive).length,
      [orderListTabs.pendingExhibition]: orders.onTab(orderListTabs.pendingExhibition).length,
    },
    coupon_info: { coupon_count: usableCoupons(user).length },
    auction_info: {
      [bidStatus.running]: orders.bidsAt(bidStatus.running).length,
      [bidStatus.won]: orders.bidsAt(bidStatus.won).length,
      [bidStatus.lost]: orders.bidsAt(bidStatus.lost).length,
      [bidStatus.calledOff]: orders.bidsAt(bidStatus.calledOff).length,
    },
    new_goods_subcribe: { unread_total: subscriptions.unseen.length, has_subscribe: subscriptions.all.length > 0 },
    free_purchase_info: { wait_pay_count: freePurchasesOf(user).toPay.length },
    config_page_ids: { advertise_page_id: 'mine-advert', guide_page_id: 'mine-guide', service_desc_page_id: 'service' },
    user_vip_info: vipProgressOf(user),
    user_search_block: { blocked_goods_count: blocked.goods.size, blocked_sellers_count: blocked.sellers.size },
  }
}

function parseNickname(text: string) {
  const name = text.trim()
  if (!name) throw new Refusal(1, '昵称不能为空')
  if ([...name].length > maxNicknameLength) throw new Refusal(1, `昵称最多${maxNicknameLength}个字`)
  if (/官方|客服|澄岫/.test(name)) throw new Refusal(1, '昵称不能冒充官方，请换一个')
  return name
}

function urlOfUpload(market: Market, key: string) {
  if (!market.uploads.has(`/${key}`)) throw new Refusal(1, '头像上传失败，请重新选择')
  return `/${key}`
}

function closeAccount(market: Market, user: Shopper) {
  const orders = ordersOf(user)
  if (orders.all.some((order) => order.stage === 'bidding' || isUnderway(order)))
    throw new Refusal(1, '账号下还有未完成的订单，暂时不能注销')
  if (orders.all.some(hasOpenComplaint)) throw new Refusal(1, '还有异常反馈没有处理完，暂时不能注销')
  const unpaid = orders.all.filter(({ stage }) => stage === 'unpaid')
  if (heldBalance(unpaid) > 0)
    throw new Refusal(1, `未付款的订单占用了${inYen(heldBalance(unpaid))}余额，请先取消订单，再申请余额退款`)
  if (balanceOf(user).total > 0) throw new Refusal(1, '账户里还有余额，请先用完或申请退款')
  for (const order of unpaid) orders.cancel(order)
  cancelPaymentsFor(market, user)
  for (const [session, { phone }] of market.sessions) if (phone === user.phone) market.sessions.delete(session)
  market.shoppers.delete(user.phone)
  closedNumbers(market).add(user.phone)
}

export const user: Endpoints = {
  '/User/getPersonalInfo': (_, { user }): ResponseOf<typeof api.userGetPersonalInfo> => personalInfo(user),
  '/User/getUserWalletInfo': (_, { user }): ResponseOf<typeof api.userGetUserWalletInfo> => ({
    user_balance_amount: balanceOf(user).total,
    share_order_cnt: ownPostsAmong(ordersOf(user)).length,
    user_collect_count: favouritesCount(user),
    foot_print_cnt: footprintsOf(user).size,
  }),
  '/User/getExpireScore': (_, { user }): ResponseOf<typeof api.userGetExpireScore> => {
    const { amount, date } = expiringPoints(user)
    return {
      is_show: amount > 0,
      expire_score: amount,
      expire_date: date,
      expire_tips: amount > 0 ? `${amount}积分将于${date}到期` : '',
      has_wait_send_order: ordersOf(user).listWithStatus(orderStatus.stored).length > 0,
    }
  },
  '/User/getScoreList': (
    { page, count }: FieldsOf<typeof api.userGetScoreList>,
    { user },
  ): ResponseOf<typeof api.userGetScoreList> =>
    pageOf(pointsOf(user).entries, page, Number(count) || 20).list.map(
      ({ amount, reason, at }): JsonOf<api.ScoreRecord> => ({
        score: amount,
        src_desc: reason,
        created_at: timeText(at).slice(0, 16).replaceAll('-', '.'),
      }),
    ),
  '/User/getBaseInfo': (_, { user }): ResponseOf<typeof api.userGetBaseInfo> => {
    const { avatar } = profileOf(user)
    return { user: { id: String(user.uid), avatar, invite_code: inviteCodeOf(user) } }
  },
  '/User/updateInfoByUid': ({ nickname, avatar }: FieldsOf<typeof api.userUpdateInfoByUid>, { user, market }) => {
    const profile = profileOf(user)
    if (nickname !== undefined) profile.nickname = parseNickname(nickname)
    if (avatar !== undefined) profile.avatar = urlOfUpload(market, avatar)
  },
  '/User/bindInviter': (
    { inviter_code = '' }: FieldsOf<typeof api.userBindInviter>,
    { user, market },
  ): ResponseOf<typeof api.userBindInviter> => {
    const profile = profileOf(user)
    if (profile.inviter) throw new Refusal(1, '您已绑定邀请码，无法再次绑定')
    if (!canNameInviter(user)) throw new Refusal(1, '注册已超过24小时，无法填写邀请码')
    const code = inviter_code.trim().toUpperCase()
    if (code === inviteCodeOf(user)) throw new Refusal(1, '不能填写自己的邀请码')
    const inviter = findInviter(market, code) ?? refuse(1, '邀请码不存在，体验时请输入CX8888')
    profile.inviter = inviter
    pointsOf(user).add(forInvited, '受邀注册奖励')
    const friend = [...market.shoppers.values()].find((shopper) => inviteCodeOf(shopper) === code)
    if (friend) pointsOf(friend).add(pointsFor.friend, '邀请好友奖励')
    return { inviter }
  },
  '/User/setDisable': (_, { user, market }) => closeAccount(market, user),
}
