import flag from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import shop from '@lobehub/fluent-emoji-3d/assets/1f3ea.webp'
import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import glass from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import hand from '@lobehub/fluent-emoji-3d/assets/1f64b.webp'
import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import { cardPages } from '~/api/content/cardPages'
import type { GoodsModel } from '~/api/goods'
import { goodsTypes } from '~/api/goods/codes'
import { siteIds } from '~/api/sellers/siteIds'

type Step = [picture: string, name: string]

interface PurchaseProcess {
  title: string
  steps: Step[]
  guide?: string
}

const pay: Step = [bags, '下单付款']
const toWarehouse: Step = [box, '商品入库']
const abroad: Step = [plane, '国际运输']
const arrival: Step = [home, '送到家']

const auction: PurchaseProcess = {
  title: '竞拍流程',
  steps: [[hand, '付款出价'], [flag, '竞拍得标'], toWarehouse, abroad, arrival],
}
const ownGoodsProcess: PurchaseProcess = { title: '澄岫优选商品购买流程', steps: [pay, [box, '仓库备货'], abroad, arrival] }
const secondHand: PurchaseProcess = { title: '澄岫中古商品购买流程', steps: [pay, [glass, '检品打包'], abroad, arrival] }
const mapleHouse: PurchaseProcess = {
  title: '枫林屋商品购买流程',
  steps: [pay, [shop, '店铺发货'], toWarehouse, abroad, arrival],
}
const purchase: PurchaseProcess = {
  title: '代购流程',
  steps: [pay, [shop, '卖家发货'], toWarehouse, abroad, arrival],
  guide: `vo://mall/card?page_id=${cardPages.buyingGuide}`,
}

const processesOfSites: Partial<Record<string, PurchaseProcess>> = {
  [siteIds.own]: ownGoodsProcess,
  [siteIds.site24]: ownGoodsProcess,
  [siteIds.ownUsed]: secondHand,
  [siteIds.yahooAuctions]: auction,
  [siteIds.mapleHouse]: mapleHouse,
}

export function processOf({ site_id, others }: Pick<GoodsModel, 'site_id' | 'others'>): PurchaseProcess {
  if (site_id === siteIds.mercari && others?.goods_type === goodsTypes.auction) return auction
  return processesOfSites[site_id] ?? purchase
}
