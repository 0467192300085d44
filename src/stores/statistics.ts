import { viaGateway } from '~/api/client/http'
import { phone } from '~/device/phone'
import { buildSettings } from '~/device/settings'
import { remoteConfig } from './config/remoteConfig'
import { deviceUserKey } from './deviceKey'
import { userStore } from './user/user'

/** What a user did: the event group, the event, and what it was about. */
interface UserActionRecord {
  ns: string
  mt?: string
  tai?: string
  ent?: string
  ext?: string
  ivt?: string
  act?: string
  pos?: string
  tan?: string
}

const sceneNames = {
  homeRecommend: 'home:recommend',
  siteGoods: 'site:*',
  siteRecommend: 'site:recommend',
  searchSingle: 'search:single:*',
  searchMultiple: 'search:multiple:*',
  searchSingleHot: 'search:single:hot:*',
  searchMultipleHot: 'search:multiple:hot:*',
  searchAI: 'search:ai',
  searchLink: 'search:link',
  freeSite: 'freesite',
  freeSiteGoods: 'freesite:goods',
  freeBuyWeb: 'freesite:web',
  searchFreeSite: 'search:freesite',
  copyFreeSite: 'copy:freesite',
  searchPhoto: 'search:photo:*',
  searchPhotoSim: 'search:sim_photo:*',
  searchShowKeywords: 'search:show:keywords:*',
  goodsDetailRelationGoods: 'goods:relation',
  goodsDetailRecommendGoods: 'goods:recommend',
  goodsDetailRecommendGoodsV2: 'goods:ai_recommend',
  goodsDetailRecommendKeyword: 'search:goods:keywords:*',
  showGoods: 'show:goods',
  shopGoods: 'shop:*',
  collectGoods: 'collection:goods',
  collectAuction: 'collection:auction',
  orderDetail: 'order:detail',
  orderDetailRecommendGoods: 'order:detail:ai_recommend',
  orderAuctionList: 'order:auction',
  footPrintGoods: 'foot:goods',
  cartGoods: 'cart:goods',
  cartRecommend: 'cart:recommend',
  push: 'push:*',
}
type PaySrcType = keyof typeof sceneNames

/** Where an item page or a list was opened from. */
export interface UserActionScene {
  kind?: PaySrcType
  value?: string | number
  /** The source that a link of the back end names. It replaces the other fields. */
  paySource?: string
}

/** The scene as the back end expects it in `pay_src`. */
export const userActionSceneName = ({ kind, value = '', paySource }: UserActionScene) =>
  paySource || (kind ? sceneNames[kind].replace('*', () => String(value)) : 'undefined')

export async function sendStatRecord(event: Record<string, unknown>) {
  const name = `${event.ns}/${event.mt}`
  console.debug(`[📊STAT]: ↗️ Pre-send: ${name}`)
  const common = {
    devtype: 'android',
    project_name: 'velmo',
    w: userStore.userIdOrZero,
    os: phone.osName,
    app_type: 'app',
    user_key: deviceUserKey(),
    abt: remoteConfig.config?.abt ?? '',
    rv: phone.appVersion,
  }
  const values = Object.entries({ ...common, ...event }).filter(([, value]) => value !== undefined)
  const query = new URLSearchParams(values.map(([key, value]) => [key, String(value)]))
  await fetch(viaGateway(`https://${buildSettings.statisticsHost}/tolvik?${query}`), { keepalive: true }).then(
    () => console.debug(`[📊STAT]: ↙️ Received: ${name}`),
    (error) => console.debug(`[CardStatCenter] addPageVisit error: ${error}`),
  )
}

export const sendUserActionEvent = (event: UserActionRecord) => sendStatRecord({ ...event })

type HomeRecommendAbEvent =
  | 'tab_default_show_posts'
  | 'tab_default_show_goods'
  | 'tab_change_posts'
  | 'tab_change_goods'
  | 'cat_change'
  | 'layout_waterfall'
  | 'layout_list'
  | 'post_detail'
  | 'post_keywords'
  | 'post_topic'
  | 'goods_open'

export const sendHomeRecommendAbEvent = (event: HomeRecommendAbEvent) => sendStatRecord({ ns: 'index_rec_ab', mt: event })
