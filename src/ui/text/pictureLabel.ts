import { type ActionLink, readAppLink } from '~/navigation/links'
import { remoteConfig } from '~/stores/config/remoteConfig'

const places: Record<string, string> = {
  '/main': '首页',
  '/cart': '购物袋',
  '/site': '站点',
  '/site_brand': '全部品牌',
  '/shop_list': '全部店铺',
  '/seller': '店铺',
  '/goods_detail': '商品',
  '/search_pic': '以图搜图',
  '/site/freebuy': '悦拾购',
  '/order_list': '我的订单',
  '/my/auction': '我的竞拍',
  '/share/search': '全部晒单',
  '/share_explain': '站外晒单',
  '/new_goods': '新品订阅',
  '/coupon_list': '我的优惠券',
  '/points_list': '我的积分',
  '/vip_detail': '会员中心',
  '/sign': '大富翁',
  '/activity': '活动',
  '/live': '直播',
  '/card': '专题',
  '/http': '网页',
}

export function pictureLabel({ name, action = '' }: { name?: string; action?: ActionLink } = {}, otherwise = '活动图片') {
  if (name) return name
  const link = readAppLink(typeof action === 'string' ? action : String(action.action))
  const { keyword, keywords, site_id } = link?.query ?? {}
  const searched = keyword ?? keywords
  if (searched) return `搜索${searched}`
  const site = link?.path === '/site' && site_id && remoteConfig.siteDetail(site_id)?.cnName
  return site || (places[link?.path ?? ''] ?? otherwise)
}
