import type { goodsAskGetConfig } from '../../src/api/goods/ask.ts'
import type { goodsGetGoodsCheaperInfo } from '../../src/api/goods/cheaper.ts'
import type { goodsGetBaseInfo } from '../../src/api/goods/unfreeze.ts'
import { exchangeRate, toYuan, yenText } from '../catalogue/money.ts'
import { tagsOf } from '../catalogue/tags.ts'
import { type Family, Refusal, type Reply } from '../family.ts'
import { type Market, remembered, type Shopper } from '../market.ts'
import { balanceOf } from '../people/balance.ts'
import { tell } from '../people/messages/index.ts'
import { lowestOffer, messagePrice, offersOf, proposedOffers } from '../people/offers.ts'
import { goodsOrRefuse } from './goods.ts'

/** Goods and keywords that somebody has asked to be released. */
const applications = remembered((_: Market) => new Set<string>())

const balanceRecord = (user: Shopper) => ({ id: String(user.uid), total_amount: String(balanceOf(user).total) })

const templates = [
  {
    tpl_type: 'stock',
    title: '询问是否有货',
    content: 'コメント失礼します。まだ購入可能でしょうか？',
    content_zh: '打扰了，请问还能购买吗？',
    input_rows: [],
  },
  {
    tpl_type: 'photo',
    title: '请求补充照片',
    content: '[part]のお写真を[count]枚追加していただけますか？',
    content_zh: '可以补充[count]张[part]的照片吗？',
    input_rows: [
      [
        { key: 'part', title: '部位', default: '底面' },
        { key: 'count', title: '张数', default: '1', min: 1 },
      ],
    ],
  },
]

export const goodsRequests: Family = {
  '/Goods/getBaseInfo': ({ pid }, { market }): Reply<typeof goodsGetBaseInfo> => {
    const goods = goodsOrRefuse(pid)
    return {
      apply_status: applications(market).has(goods.pid) ? 0 : 1,
      final_price_jp: yenText(goods.price),
      pimg: goods.pictures[0],
      pname: goods.nameZh,
      site_id: goods.siteId,
      tags: tagsOf(goods).flatMap(({ text }) => text ?? []),
    }
  },
  '/Goods/applyCreate': ({ pid, note }, { market }) => {
    if (!note?.trim()) throw new Refusal(1, '请填写申请理由')
    const { pid: id } = goodsOrRefuse(pid)
    if (applications(market).has(id)) throw new Refusal(1, '该商品已有用户提交解除限制，正在审核中')
    applications(market).add(id)
    return {}
  },
  '/Search/applyCreate': ({ note, org_keyword = '' }, { market }) => {
    if (!note?.trim()) throw new Refusal(1, '请填写申请理由')
    if (applications(market).has(org_keyword)) throw new Refusal(1, '该关键词已有用户提交解除限制，正在审核中')
    applications(market).add(org_keyword)
    return {}
  },
  '/Goods/getGoodsCheaperInfo': ({ pid }, { user }): Reply<typeof goodsGetGoodsCheaperInfo> => {
    const goods = goodsOrRefuse(pid)
    const offers = offersOf(user)
    const objection = offers.objectionTo(goods)
    return {
      rate_list: proposedOffers(goods),
      min_price_jp: String(lowestOffer(goods)),
      max_price_jp: String(goods.price),
      desire_text: '卖家同意后，价格为您保留24小时。',
      desire_tips_text: `${yenText(lowestOffer(goods))}~${yenText(goods.price)}日元`,
      user_can_cheap: !objection,
      reason: objection,
      remaining_cheaper_times: String(offers.left),
      cheapened_price_jp: String(offers.priceFor(goods) ?? ''),
      help_action: 'vo://mall/card?page_id=1600',
      threshold_price_jp: lowestOffer(goods),
      goods_ask_info: {
        can_send_ask: Number(!objection),
        price_jp: String(messagePrice),
        detail: {
          title: '自动留言',
          content: 'コメント失礼します。[FEE_JP]円でお譲りいただけないでしょうか？',
          content_zh: '打扰了，请问可以[FEE_JP]日元出售吗？',
        },
        user_balance_info: balanceRecord(user),
        pay_info: { exchange_rate: String(exchangeRate), price_rmb: String(toYuan(messagePrice)) },
      },
    }
  },
  '/Order/checkCheap': ({ pid, price_jp }) => {
    const goods = goodsOrRefuse(pid)
    return Number(price_jp) >= lowestOffer(goods) && Number(price_jp) < goods.price
  },
  '/GoodsAsk/getConfig': (_, { user }): Reply<typeof goodsAskGetConfig> => ({
    detail: templates,
    price_jp: messagePrice,
    user_balance_info: balanceRecord(user),
  }),
  '/GoodsAsk/sendMsg': ({ pid, tpl_type }, { user }) => {
    const goods = goodsOrRefuse(pid)
    const template = templates.find((each) => each.tpl_type === tpl_type)
    if (!template) throw new Refusal(1, '请选择留言内容')
    if (balanceOf(user).total < messagePrice) throw new Refusal(1, '余额不足，请先充值')
    balanceOf(user).add(-messagePrice, '卖家留言')
    tell(user, {
      kind: 3,
      title: '留言已发给卖家',
      img: goods.pictures[0],
      content: `${goods.nameZh}<br>${template.title}`,
      action: `vo://mall/goods_detail?pid=${goods.pid}`,
    })
  },
}
