import { buyerLimits, goodsTypes } from '../../../src/api/goods/codes.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { maxCountOf, quantityStepOf } from '../amounts.ts'
import { isAuction, priceNow } from '../auctions.ts'
import { isLarge } from '../freight/weights.ts'
import { variantsOf } from '../generators/variants.ts'
import { type Goods, goods as onSale } from '../goods.ts'
import { sum } from '../lists.ts'
import { otherOffersOf, usedOffersOf } from '../offers.ts'
import { postPage } from '../posts/records.ts'
import { domesticShipping, serviceFee } from '../prices/fees.ts'
import { exchangeRate, yenDigits } from '../prices/money.ts'
import { auctionRecord, goodsLink, goodsRecord, siteLink } from '../records.ts'
import { categoriesOfSite } from '../search/categories.ts'
import { checkedSites } from '../siteConfig.ts'
import { tagsOf, tagTexts } from '../tags.ts'
import { now } from '../time.ts'
import { descriptionOf } from './description.ts'
import { baseInfoOf, feeGroups } from './fees.ts'
import { objectionToMessage, remarkRecord, remarksOn } from './remarks.ts'
import { sampleOf } from './samples/index.ts'
import { type GoodsResponse, mergeRecords } from './samples/sample.ts'
import { sizeChart } from './sizeChart.ts'

/**
 * The response for the page of an item, without the shopper's own data, such as favourites. `feeShare` is the part of the
 * service's fee that they pay.
 */
export const goodsDetail = (goods: Goods, feeShare?: number): GoodsResponse =>
  mergeRecords(plainDetail(goods, feeShare), sampleOf(goods)?.detail?.(goods) ?? {})

/** The first response for an item whose site is slow. It lacks the site's description. */
export function goodsDetailForNow(goods: Goods, feeShare?: number): GoodsResponse {
  return mergeRecords(goodsDetail(goods, feeShare), { others: { fetch_one_more: true }, ext_info: { detail: [] } })
}

function plainDetail(goods: Goods, feeShare?: number): GoodsResponse {
  const pictures = goods.pictures.map((url) => `${url}?w=800`)
  const rank = bestSellers(goods).indexOf(goods) + 1
  return {
    ...goodsRecord(goods),
    pname_cn: goods.nameZh,
    origin_purl: siteLink(goods),
    mtime: Math.round(now() / 1000) - 600,
    seller_id: goods.seller.id,
    final_origin_price_jp: yenDigits(goods.priceBefore),
    ...counterpartRecord(goods),
    all_image_list: pictures,
    big_image_list: pictures,
    risk_config: checkedSites.includes(goods.siteId) ? { image_check: { s: 1, a: 0 } } : undefined,
    exchange_rate: String(exchangeRate),
    service_fee_jp: String(serviceFee(priceNow(goods), feeShare)),
    shipping_fee_jp: String(domesticShipping(goods)),
    stock: goods.stock,
    is_onsell: 1,
    cat_check: goods.product.facts.has('forbidden') ? { status: 1, type: buyerLimits.nobody } : undefined,
    min_sell_count: quantityStepOf(goods),
    max_sell_count: maxCountOf(goods),
    rest_buy_count: maxCountOf(goods),
    is_new: goods.isNew,
    presale_time: goods.presaleTime,
    tags: tagTexts(goods),
    tags_v2: isLarge(goods) ? [...tagsOf(goods), { text: '0|不可合单' }] : tagsOf(goods),
    is_large: isLarge(goods),
    notice: isLarge(goods) ? [{ text: '大件商品的国际运费以入库后实测的尺寸和重量为准。', color: '#EA4141' }] : undefined,
    introduce_group: feeGroups(goods, feeShare),
    others: othersRecord(goods),
    ext_info: {
      detail: [descriptionOf(goods)],
      base_info: Object.fromEntries(baseInfoOf(goods)),
      user_mark: ratingOf(remarksOn(goods)),
      others: { size_info: sizeChart(goods) },
    },
    comment: commentRecord(goods),
    can_send_ask: !objectionToMessage(goods),
    spu_info: spuInfo(goods),
    no_stock_suggest_pid: goods.stock ? undefined : variantsOf(goods)?.list.find((variant) => variant.goods.stock)?.goods.pid,
    allow_value_add_service: !isLarge(goods),
    async_fetch: {
      seller: true,
      multi_seller: sitesWithManyShops.includes(goods.siteId),
      to_another: goods.siteId === siteIds.surugaya && goods.isNew && usedOffersOf(goods).length ? { flag: true } : undefined,
    },
    top: goods.siteId === siteIds.amazon && rank ? { seq: String(rank), name: goods.kind.nameZh } : undefined,
  }
}

const othersRecord = (goods: Goods): GoodsResponse['others'] => ({
  goods_type: isAuction(goods) ? goodsTypes.auction : goodsTypes.listing,
  num_likes: goods.likes,
  per_add_count: quantityStepOf(goods),
  fetch_one_more: false,
  shop_name: goods.seller.nameZh,
  is_main_store: true,
  auction: auctionRecord(goods),
  rel_keywords_title: '大家还在搜',
  rel_keywords: categoriesOfSite(goods.siteId)
    .filter(({ nameZh }) => nameZh === goods.kind.department.nameZh)
    .flatMap(({ children }) => children)
    .map(({ id, nameZh }) => ({
      id: String(id),
      name: nameZh,
      action: `vo://mall/search?site_id=${goods.siteId}&keywords=${encodeURIComponent(nameZh)}`,
    })),
})

function commentRecord(goods: Goods): GoodsResponse['comment'] {
  const remarks = remarksOn(goods)
  return {
    comment_self: postPage({ about: goods }, 1, 3),
    comment_third: {
      total: remarks.length,
      has_next: remarks.length > 2,
      last_id: '2',
      list: remarks.slice(0, 2).map((remark) => remarkRecord(remark, goods)),
    },
  }
}

const sitesWithManyShops = [siteIds.surugaya, siteIds.rakuten, siteIds.zozotown]

const bestSellers = ({ kind, siteId }: Goods) =>
  onSale.filter((item) => item.kind === kind && item.siteId === siteId).sort((a, b) => b.sales - a.sales)

function counterpartRecord(goods: Goods): GoodsResponse {
  const other = goods.siteId === siteIds.surugaya && otherOffersOf(goods).find(({ isNew }) => isNew !== goods.isNew)
  if (!other) return {}
  return { attr_price_jp: yenDigits(other.price), attr_action: goodsLink(other.pid), attr_id: other.pid }
}

const sellsColoursApart = [siteIds.snkrdunk]

export function spuInfo(goods: Goods): GoodsResponse['spu_info'] {
  const variants = variantsOf(goods)
  if (!variants) return undefined
  const { colours, sizes, list } = variants
  const hasColours = !sellsColoursApart.includes(goods.siteId)
  return {
    labels: { ...(hasColours && { color: '颜色' }), ...(sizes.length && { size: '尺码' }) },
    values: { ...(hasColours && { color: colours }), ...(sizes.length && { size: sizes }) },
    goods_list: list
      .filter((variant) => hasColours || variant.goods.colour === goods.colour)
      .map(({ goods: { pid, stock }, colour, size }) => ({
        pid,
        origin_pid: pid,
        stock,
        ...(hasColours && { color: String(colour) }),
        ...(sizes.length && { size: String(size) }),
      })),
  }
}

function ratingOf(remarks: { score: number }[]): NonNullable<GoodsResponse['ext_info']>['user_mark'] {
  const share = (level: number) => Math.round((remarks.filter(({ score }) => score === level).length / remarks.length) * 100)
  const average = sum(remarks.map(({ score }) => score)) / remarks.length
  return {
    max_star: '5',
    average_star: Number(average.toFixed(1)),
    total_user_mark_count: String(remarks.length),
    detail_score: [5, 4, 3, 2, 1].map((level) => ({ level: String(level), percent: `${share(level)}%` })),
  }
}
