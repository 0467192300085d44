import { buyerLimits, liveOrders, liveStatus } from '../../../../src/api/goods/codes.ts'
import { feeTitles } from '../../../../src/api/goods/fees.ts'
import { goodsRefusals } from '../../../../src/api/goods/refusals.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { isAuction, isOnSale } from '../../auctions.ts'
import { variantsOf } from '../../generators/variants.ts'
import { type Goods, goods as onSale } from '../../goods.ts'
import { levels } from '../../membership/levels.ts'
import { domesticShipping } from '../../prices/fees.ts'
import { goodsLink, siteLink } from '../../records.ts'
import { liveRoom } from '../../sites.ts'
import { dateText, day, now } from '../../time.ts'
import { feeGroups } from '../fees.ts'
import { onSite, samples } from './sample.ts'

/** The recipient may have to pay for these, so their shipping isn't free. */
const payableOnArrival = (goods: Goods) => onSite(siteIds.amazon)(goods) && domesticShipping(goods) > 0

const membersOnly = (min_level: number, min_balance: number) => () => ({
  cat_check: { status: 1, type: buyerLimits.members },
  user_info: { min_level, min_balance },
  introduce: [{ key: { text: '手续费', dialog_title: '到付商品须知', dialog_content: freightCollect } }],
})
const freightCollect =
  '这类商品可能以到付方式寄到东京仓。下单时按预估收取日本国内运费；实际运费更高时，我们先为您垫付，入库后再补缴差额。'

/** The list of fees can't name a total without the shipping. */
const withoutShipping = (groups: ReturnType<typeof feeGroups>) =>
  groups.map(({ list = [], ...group }) => ({
    ...group,
    list: list
      .filter(({ key }) => key?.text !== feeTitles.total)
      .map((row) => (row.key?.text === feeTitles.japanShipping ? { ...row, val: { text: '无法寄到东京仓' } } : row)),
  }))

export const restricted = samples([
  { name: '限会员等级', fits: payableOnArrival, detail: membersOnly(levels.length, 0) },
  { name: '限账户余额', fits: payableOnArrival, detail: membersOnly(0, 20_000) },
  { name: '会员可直接购买', fits: payableOnArrival, detail: membersOnly(0, 0) },
  { name: '暂不支持购买', fits: ({ product, stock, auction }) => product.facts.has('forbidden') && stock > 0 && !auction },
  {
    name: '未开售',
    fits: onSite(siteIds.zozotown, 'tourtee', 'hoodie', 'tee'),
    changes: { obstacle: '未开售' },
    detail: () => ({ sale_start_info: { status: true, text: `${dateText(now() + 13 * day).slice(5)} 20:00 开售` } }),
  },
  // Made to order, or in a limited number.
  {
    name: '已截单',
    fits: onSite(siteIds.rakuten, 'kraken', 'sneakers'),
    changes: { obstacle: '已截单' },
    detail: () => ({ order_intercepted: true }),
  },
  {
    name: '购买已达上限',
    fits: onSite(siteIds.amazon, 'kit1', 'kit2'),
    changes: { obstacle: '已达限购数量' },
    detail: () => ({ rest_buy_count: 0 }),
  },
  {
    name: '无法寄到东京仓',
    fits: (goods) => onSite(siteIds.rakuten)(goods) && domesticShipping(goods) > 0,
    changes: { obstacle: '不能代购' },
    detail: (goods) => ({ shipping_fee_jp: '-1', introduce_group: withoutShipping(feeGroups(goods)) }),
  },
  {
    name: '无可用日本物流',
    fits: (goods) => onSite(siteIds.zozotown)(goods) && domesticShipping(goods) > 0,
    changes: { obstacle: '无可用日本物流' },
    detail: () => ({ async_fetch: { seller: true, store_shipping_fee: true } }),
  },
  {
    name: '直播已结束',
    fits: onSite(siteIds.own),
    changes: { obstacle: '直播已结束' },
    detail: () => ({
      site_id: siteIds.live,
      shop: {
        site_id: siteIds.live,
        name: liveRoom,
        live_info: { live_status: liveStatus.over, live_status_desc: '直播已结束', live_order_status: liveOrders.closed },
      },
    }),
  },
  {
    name: '售罄，有其他规格',
    fits: (goods) => goods.stock === 0 && Boolean(variantsOf(goods)?.list.some((other) => other.goods.stock)),
  },
  {
    name: '售罄',
    fits: (goods) => goods.stock === 0 && !variantsOf(goods) && !isAuction(goods) && !goods.product.facts.has('forbidden'),
  },
])

const withSiteLink = (goods: Goods) => ({ origin_purl: siteLink(goods) })

export const gone = samples([
  {
    name: '原站繁忙',
    fits: onSite(siteIds.magi, 'deck', 'cardpile'),
    refusal: { code: goodsRefusals.siteIsBusy, message: '对方服务器正忙' },
  },
  {
    name: '含敏感信息，可申请',
    fits: onSite(siteIds.mercari, 'book_station', 'book_wagashi', 'poster'),
    refusal: { code: goodsRefusals.withheld, message: '含敏感信息', data: withSiteLink },
  },
  {
    name: '含敏感信息',
    fits: onSite(siteIds.mercari, 'hatchet'),
    refusal: { code: goodsRefusals.withheldForGood, message: '因平台规定，此商品不予展示', data: withSiteLink },
  },
  {
    name: '不代购的商品',
    fits: onSite(siteIds.rakuma, 'pudding'),
    refusal: { code: goodsRefusals.notBought, message: '该商品是乳制品，暂不支持购买', data: withSiteLink },
  },
  {
    name: '转到其他卖家',
    fits: onSite(siteIds.rakuten),
    refusal: {
      code: goodsRefusals.soldByOthers,
      message: '该店铺已下架此商品',
      data: ({ product, pid }) => ({
        action: goodsLink(
          onSale.find((other) => other.product === product && other.pid !== pid && other.isNew && isOnSale(other))?.pid ?? '',
        ),
      }),
    },
  },
])
