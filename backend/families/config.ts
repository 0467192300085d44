import { sites } from '../catalogue/sites.ts'
import type { Family } from '../family.ts'
import type { Market } from '../market.ts'
import { isBanned } from './session.ts'

const greeting = {
  id: 'welcome-back',
  type: 2,
  img: '/picture/poster-welcome.svg',
  img2: '/picture/poster-given.svg',
  coupon_id: 'welcome-back',
  action: 'vo://mall/coupon_list',
}

/** Who comes back is greeted with a coupon, once. The first visit belongs to the goods. */
function greetingFor({ startedAt, statistics }: Market) {
  const wasSeen = statistics.some(({ ns, ent }) => ns === 'popup' && ent === greeting.id)
  return Date.now() - startedAt > 60_000 && !wasSeen ? greeting : undefined
}

export const config: Family = {
  '/User/getConfig': (_, { visitor, market }) => ({
    site_config: {
      jump: sites.map(({ id }) => ({ site_id: id, action: `vo://mall/site?site_id=${id}`, is_pic_search: true })),
      detail: sites.map(({ id, name, cnName, color }) => ({ id, name, cnName, bgColor: color, is_pic_search: true })),
      ai_search: { site_ids: [3, 1, 2, 6], default_site_id: [3, 1], enable_translate: 1 },
    },
    index_bottom: { site_list: sites.map(({ id, cnName }) => ({ site_id: id, site_name: cnName, bg_img: '' })) },
    show_site_list: sites.map(({ id }) => Number(id)),
    api_host_list: ['mapi.mall.test', 'mapi-2.mall.test'],
    client_ip: '127.0.0.1',
    login: { type: 1, goods: 0, post: 0, search: 0 },
    abt: '{}',
    user_info: visitor && { uid: String(visitor.uid), frozen: { banned: isBanned(visitor) ? '账号已被封禁' : '' } },
    pop_ad: greetingFor(market),
    ...market.config,
  }),
  '/User/getAsyncConfig': () => ({ force_upload_idcard: 0, my_tips: 1, user_auth_tips: 1 }),
}
