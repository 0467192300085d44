import { userVipConfig } from '~/api/content/config'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { blankPicture } from '~/ui/state/samples'
import { MonthlyCoupons } from './coupons/MonthlyCoupons'

const coupon = { cnt: 3, coupon_info: { coupon_type_desc: '国际运费', val: '500', site_id: ['1'], site_name: '站点' } }
const icon_list = [1, 2, 3, 4].map((id) => ({ id, icon: blankPicture, slogan: '一种特权' }))

export function sampleMembership() {
  const level = remoteConfig.config?.user_vip_config?.level ?? []
  const privileges = level.map(({ level, show_privilege_ids }) => [
    level,
    show_privilege_ids.map((id) => ({ id, icon: blankPicture, level_cond: { desc: '一种特权\n有多少' } })),
  ])
  const groups = [1, 2, 3].map((id) => ({ title: `第${id}组`, icon_list }))
  const config = userVipConfig({
    is_paid: 1,
    all_privilege: Object.fromEntries(privileges),
    icon_group: [{ level_list: level.map(({ level }) => level), icon_group: groups }],
    coupon_detail: [coupon],
  })
  return { ...config, level, coupons: new MonthlyCoupons(config.coupon_detail) }
}
