import * as api from '../../../src/api/content/config.ts'
import { welcomeBack } from '../../catalogue/prices/coupons.ts'
import { siteConfig } from '../../catalogue/siteConfig.ts'
import { minute, now } from '../../catalogue/time.ts'
import type { Endpoints, JsonOf, ResponseOf } from '../../endpoint.ts'
import type { Market, Shopper } from '../../market.ts'
import { lacksPhotos } from '../../people/account/identities.ts'
import { subscriptionsOf } from '../../people/lists/subscriptions.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { isBanned, isNewcomer } from '../../people/standing.ts'
import { drawingUrl } from '../../pictures/urls.ts'
import { levelIcons, levelRecords, levelUpAd } from '../rewards/membership.ts'

const greeting = {
  id: welcomeBack.id,
  type: api.adTypes.coupon,
  img: drawingUrl('poster-welcome'),
  img2: drawingUrl('poster-given'),
  coupon_id: welcomeBack.id,
  action: 'vo://mall/coupon_list',
}

/** In the first minute of a first visit, nothing covers the goods. */
function greetingFor({ startedAt, statistics }: Market) {
  const wasSeen = statistics.some(({ ns, ent }) => ns === 'popup' && ent === greeting.id)
  return now() - startedAt > minute && !wasSeen ? greeting : undefined
}

function newGoodsFor(shopper: Shopper) {
  const { unseen } = subscriptionsOf(shopper)
  const [latest] = unseen
  return latest && latest.at > shopper.joinedAt ? { pimg: latest.goods.pictures[0], unread_total: unseen.length } : undefined
}

export const config: Endpoints = {
  '/User/getConfig': (_, { visitor, market }): JsonOf<api.RemoteAppConfig> => ({
    ...siteConfig,
    api_host_list: ['mapi.mall.test', 'mapi-2.mall.test'],
    client_ip: '127.0.0.1',
    login: {
      type: api.signInLooks.pop,
      goods: api.signInPrompts.never,
      post: api.signInPrompts.never,
      search: api.signInPrompts.never,
    },
    abt: JSON.stringify({ search_by_image: 'A' }),
    user_info: visitor && {
      uid: String(visitor.uid),
      apply_priv: !isNewcomer(visitor),
      order_pay_cnt: ordersOf(visitor).all.filter(({ paidAt }) => paidAt).length,
      frozen: { banned: isBanned(visitor) ? '账号已被封禁' : '' },
    },
    pop_ad: (visitor && levelUpAd(visitor, market)) ?? greetingFor(market),
    new_goods_pop: visitor && newGoodsFor(visitor),
    user_vip_config: { level: levelRecords, icon_group: levelIcons },
    sunshine_customs: {
      service_desc: [
        { name: '通关方式', desc: '如实申报', page_id: 'customs-declaring' },
        { name: '税费说明', desc: '多退少补', page_id: 'customs-duty' },
        { name: '通关保障', desc: '全程跟进', page_id: 'customs-inspection' },
      ],
    },
    order_remarks: { card: '需要保修卡', label: '请勿剪吊牌', receipt: '需要购物小票' },
    personal_center_un_login_ad: { login_img: drawingUrl('banner-newcomer') },
    ...market.config,
  }),
  '/User/getAsyncConfig': (_, { visitor }): ResponseOf<typeof api.userGetAsyncConfig> => {
    const isIncomplete = Boolean(visitor && lacksPhotos(visitor))
    return { force_upload_idcard: false, my_tips: isIncomplete, user_auth_tips: isIncomplete }
  },
}
