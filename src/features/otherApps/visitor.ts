import { phone } from '~/device/phone'
import { buildSettings } from '~/device/settings'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'

/** What customer service sees of the user, line by line. */
export interface ProfileEntry {
  label: string
  key: string
  value: string
}

/** The goods that a chat is about. */
export interface ChatGoods {
  pid: string
  pname: string
  all_image_list: string[]
  /** Its page on its Japanese site. */
  origin_purl?: string
  final_price_jp?: string
  final_price_rmb?: string
}

/** Who asks, from where, and on which phone. */
export function visitorProfile(entries: ProfileEntry[]): ProfileEntry[] {
  const { user_info, user_vip_info } = personalCenter.value ?? {}
  return [
    { label: '昵称', key: 'real_name', value: user_info?.nickname ?? '' },
    { label: '用户ID', key: 'user_id', value: userStore.currentUserId },
    { label: 'App版本', key: 'version', value: phone.appVersion },
    { label: '会员等级', key: 'vip_level', value: String(user_vip_info?.level ?? '') },
    { label: '活跃值', key: 'vip_value', value: String(user_vip_info?.total_value ?? '') },
    ...(buildSettings.isDebugBuild ? [{ label: '-开发测试-', key: 'developer', value: '是' }] : []),
    ...entries,
    { label: '系统版本', key: 'system', value: phone.os },
    ...(phone.model ? [{ label: '设备型号', key: 'mobile_model', value: phone.model }] : []),
  ]
}

export const priceNote = ({ final_price_jp = '', final_price_rmb = '' }: ChatGoods) =>
  `${final_price_jp}日元, 约${final_price_rmb}人民币`
