import * as api from '../../../src/api/freebuy/freePurchase.ts'
import { type SiteEntry, siteStatus } from '../../../src/api/sellers/sites.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { findOfferByUrl, findRequestShop, findShopByUrl, type RequestShop } from '../../catalogue/freebuy/shopGoods.ts'
import { serviceFee } from '../../catalogue/prices/fees.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { freePurchasesOf } from '../../people/freebuy/index.ts'
import type { Wish } from '../../people/freebuy/Wishes.ts'
import { vipProgressOf } from '../../people/rewards/membership.ts'
import { findGoodsByUrl } from '../goods/goodsLinks.ts'

const siteRecord = ({ seller, domain, webDomain, isNew }: RequestShop): JsonOf<SiteEntry> => ({
  id: seller.id,
  site_id: seller.id,
  site_name: seller.nameZh,
  domain,
  status: isNew ? siteStatus.isNew : siteStatus.known,
  icon: seller.avatar,
  img_url: seller.avatar,
  web_domain: webDomain,
})

const wishRecord = ({ id, goods, count, source }: Wish): JsonOf<api.RequestedGoods> => ({
  id,
  origin_purl: goods.page,
  pimg: goods.pictures[0],
  pname: goods.nameZh,
  price_jp: String(goods.price),
  buy_count: count,
  spu_str: goods.size ?? '',
  pay_src: source,
})

function saveWish(
  fields: FieldsOf<typeof api.freePurchaseSubmitApply>,
  { user }: ApiRequest,
): ResponseOf<typeof api.freePurchaseBuyNow> {
  const { origin_purl: link = '', pname = '', spu_str = '', goods_price_jp = '', buy_count, pimg = '', cart_id, pay_src } = fields
  const goods = findGoodsByUrl(link)
  if (goods) throw new Refusal(api.soldHere, '该商品可以直接购买，是否前往？', { action: goodsLink(goods.pid) })
  const description = { link, name: pname, spec: spu_str, price: goods_price_jp, count: Number(buy_count), picture: pimg }
  return wishRecord(freePurchasesOf(user).wishes.put({ ...description, source: pay_src ?? '' }, cart_id))
}

function feeRecord(price: number, shopper?: Shopper): JsonOf<api.FreePurchaseFee> {
  const usual = serviceFee(price)
  if (!shopper) return { service_fee_jp: usual }
  const { feeShare, isFirst } = freePurchasesOf(shopper)
  const service_fee_jp = serviceFee(price, feeShare)
  if (isFirst) return { service_fee_jp, is_activity: true, org_service_fee_jp: usual, desc: '首单5折' }
  const { level } = vipProgressOf(shopper)
  return {
    service_fee_jp,
    is_user_vip_privilege: feeShare < 1,
    user_vip_privilege: feeShare < 1 ? { discount: feeShare, level, user_vip_level: level } : undefined,
  }
}

export const description: Endpoints = {
  '/FreePurchase/parseGoodsByUrl': ({
    url = '',
  }: FieldsOf<typeof api.freePurchaseParseGoodsByUrl>): ResponseOf<typeof api.freePurchaseParseGoodsByUrl> => {
    const shop = findShopByUrl(url)
    const offer = shop && findOfferByUrl(url)
    return {
      site_info: shop && siteRecord(shop),
      goods_detail: offer && { pname: offer.name, price_jp: String(offer.price), pimg: offer.picture },
      is_from_pic: Boolean(offer),
    }
  },
  '/FreePurchase/getSiteInfo': ({
    site_id,
  }: FieldsOf<typeof api.freePurchaseGetSiteInfo>): ResponseOf<typeof api.freePurchaseGetSiteInfo> => {
    const shop = findRequestShop(site_id) ?? refuse(4001, '站点不存在')
    return siteRecord(shop)
  },
  '/FreePurchase/getCartInfoById': (
    { id }: FieldsOf<typeof api.freePurchaseGetCartInfoById>,
    { user },
  ): ResponseOf<typeof api.freePurchaseGetCartInfoById> => wishRecord(freePurchasesOf(user).wishes.findOrRefuse(id)),
  '/FreePurchase/getServiceFee': (
    { price_jp }: FieldsOf<typeof api.freePurchaseGetServiceFee>,
    { visitor },
  ): ResponseOf<typeof api.freePurchaseGetServiceFee> => feeRecord(Number(price_jp) || 0, visitor),
  '/FreePurchase/submitApply': saveWish,
  '/FreePurchase/buyNow': saveWish,
}
