import { delay } from '~/device/clock'
import { hasOtherApps, phone } from '~/device/phone'
import type { ServiceGoods } from '~/device/plugins'
import { buildSettings } from '~/device/settings'
import { deviceUserKey } from '~/stores/deviceKey'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'

/** The first entry has no label. */
export interface ProfileEntry {
  label?: string
  key: string
  value: string | number | null
}

interface ChatGoods {
  pid: string
  pname: string
  picture?: string
  /** URL of the item on its Japanese site. */
  origin_purl?: string
  final_price_jp?: string
  final_price_rmb?: string
}

let isRegistered = false

export async function registerCustomerService() {
  if (isRegistered) return true
  console.debug('[Prepare] qiyu')
  try {
    const { Service } = await import('~/device/plugins')
    await Service.registerApp({ appKey: buildSettings.serviceKey, appName: '澄岫市集' })
    isRegistered = true
  } catch (error) {
    console.debug('[Prepare] qiyu error', error)
  }
  return isRegistered
}

const profileTimeout = () => delay(3000)

/**
 * Opens the chat with the customer service, and returns whether that worked. `entries` are added to what it sees about the user;
 * `goods` is the item that the chat is about.
 */
export async function openCustomerServiceChat(entries: ProfileEntry[], goods?: ChatGoods) {
  const isReady = await withLoading(async () => {
    const isReady = await registerCustomerService()
    if (isReady && !personalCenter.value) await Promise.race([personalCenter.refresh().catch(() => {}), profileTimeout()])
    return isReady
  })
  if (!isReady) {
    showToastMessage(hasOtherApps() ? '客服初始化失败，请稍后重试' : '浏览器里没有在线客服，请用澄岫市集手机App联系')
    return false
  }
  const { Service } = await import('~/device/plugins')
  const logFailure = (error: unknown) => console.debug('[Service]', error)
  Service.setUserInfo({ userId: deviceUserKey(), data: JSON.stringify(visitorProfile(entries)) }).catch(logFailure)
  Service.openServiceWindow({ ...serviceWindow, ...(goods && { commodityInfo: cardOf(goods) }) }).catch(logFailure)
  return true
}

export const askService = (page: string, about: ProfileEntry[] = [], goods?: ChatGoods) =>
  openCustomerServiceChat([{ label: '页面来源', key: 'page', value: page }, ...about], goods)

function visitorProfile(entries: ProfileEntry[]): ProfileEntry[] {
  const { user_info, user_vip_info } = personalCenter.value ?? {}
  return [
    { key: 'real_name', value: user_info?.nickname ?? '' },
    { label: '用户ID', key: 'user_id', value: userStore.currentUserId },
    { label: 'App版本', key: 'version', value: phone.appVersion },
    { label: '会员等级', key: 'vip_level', value: user_vip_info?.level ?? null },
    { label: '活跃值', key: 'vip_value', value: user_vip_info?.total_value ?? null },
    ...(buildSettings.isDebugBuild ? [{ label: '-开发测试-', key: 'developer', value: '是' }] : []),
    ...entries,
    { label: '系统版本', key: 'system', value: phone.os },
    ...(phone.model ? [{ label: '设备型号', key: 'mobile_model', value: phone.model }] : []),
  ]
}

/** The settings of the chat: a robot answers first, and the user isn't sent to a certain person or group. */
const serviceWindow = {
  source: { sourceTitle: '', sourceUrl: '', sourceCustomInfo: '' },
  sessionTitle: '澄岫市集',
  groupId: 0,
  staffId: 0,
  robotId: 0,
  faqTemplateId: 0,
  vipLevel: 0,
  robotFirst: true,
  showQuitQueue: true,
  showCloseSessionEntry: true,
  hidesBottomBarWhenPushed: true,
  hideHistoryMessages: true,
  autoSendInRobot: false,
}

const cardOf = ({ pid, pname, picture = '', ...goods }: ChatGoods): ServiceGoods => ({
  commodityInfoTitle: pid,
  commodityInfoDesc: pname,
  pictureUrl: picture,
  commodityInfoUrl: goods.origin_purl || null,
  note: `${goods.final_price_jp ?? ''}日元, 约${goods.final_price_rmb ?? ''}人民币`,
  show: true,
  sendByUser: true,
})
