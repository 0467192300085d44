import { buyerLimits, liveOrders, liveStatus } from '../../../../src/api/goods/codes.ts'
import { goodsRefusals } from '../../../../src/api/goods/refusals.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { isAuction } from '../../auctions.ts'
import { variantsOf } from '../../generators/variants.ts'
import { type Goods, goods as onSale } from '../../goods.ts'
import { domesticShipping } from '../../prices/fees.ts'
import { goodsLink, siteLink } from '../../records.ts'
import { liveRoom } from '../../sites.ts'
import { onSite, samples } from './sample.ts'

const forMembers = (min_level: number, min_balance: number) => () => ({
  cat_check: { status: 1, type: buyerLimits.members },
  user_info: { min_level, min_balance },
  introduce: [{ key: { text: '手续费', dialog_title: '到付商品须知', dialog_content: freightCollect } }],
})
const freightCollect =
  '这类商品可能以到付方式寄到东京仓。下单时按预估收取日本国内运费；实际运费更高时，我们先为您垫付，入库后再补缴差额。'

export const restricted = samples([
  { name: '限会员等级', fits: onSite(siteIds.amazon), detail: forMembers(12, 0) },
  { name: '限账户余额', fits: onSite(siteIds.amazon), detail: forMembers(0, 20_000) },
  { name: '会员可直接购买', fits: onSite(siteIds.amazon), detail: forMembers(0, 0) },
  { name: '暂不支持购买', fits: ({ product, stock, auction }) => product.facts.has('forbidden') && stock > 0 && !auction },
  {
    name: '未开售',
    fits: onSite(siteIds.toranoana),
    changes: { obstacle: '未开售' },
    detail: () => ({ sale_start_info: { status: true, text: '1月15日 20:00 开售' } }),
  },
  { name: '已截单', fits: onSite(siteIds.booth), changes: { obstacle: '已截单' }, detail: () => ({ order_intercepted: true }) },
  {
    name: '购买已达上限',
    fits: onSite(siteIds.mandarake),
    changes: { obstacle: '已达限购数量' },
    detail: () => ({ rest_buy_count: 0 }),
  },
  {
    name: '无法寄到东京仓',
    fits: onSite(siteIds.secondStreet),
    changes: { obstacle: '不能代购' },
    detail: () => ({ shipping_fee_jp: '-1' }),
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
  { name: '售罄', fits: (goods) => goods.stock === 0 && !variantsOf(goods) && !isAuction(goods) },
])

const withSiteLink = (goods: Goods) => ({ origin_purl: siteLink(goods) })

export const gone = samples([
  { name: '原站繁忙', fits: onSite(siteIds.magi), refusal: { code: goodsRefusals.siteIsBusy, message: '对方服务器正忙' } },
  {
    name: '含敏感信息，可申请',
    fits: onSite(siteIds.mercari),
    refusal: { code: goodsRefusals.withheld, message: '含敏感信息', data: withSiteLink },
  },
  {
    name: '含敏感信息',
    fits: onSite(siteIds.mercari),
    refusal: { code: goodsRefusals.withheldForGood, message: '因平台规定，此商品不予展示', data: withSiteLink },
  },
  {
    name: '不代购的商品',
    fits: onSite(siteIds.rakuma),
    refusal: { code: goodsRefusals.notBought, message: '该商品含电池，暂不支持购买', data: withSiteLink },
  },
  {
    name: '转到其他卖家',
    fits: onSite(siteIds.rakuten),
    refusal: {
      code: goodsRefusals.soldByOthers,
      message: '该店铺已下架此商品',
      data: ({ product, pid }) => ({
        action: goodsLink(onSale.find((other) => other.product === product && other.pid !== pid)?.pid ?? ''),
      }),
    },
  },
])
