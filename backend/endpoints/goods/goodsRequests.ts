import { cardPages } from '../../../src/api/content/cardPages.ts'
import type { goodsAskGetConfig, sendMsg } from '../../../src/api/goods/ask.ts'
import type { goodsGetGoodsCheaperInfo, orderCheckCheap } from '../../../src/api/goods/cheaper.ts'
import { type applyCreate, type goodsGetBaseInfo, releaseStatus } from '../../../src/api/goods/unfreeze.ts'
import { messagePrice } from '../../catalogue/prices/bill.ts'
import { exchangeRate, inYen, toYuan, yenDigits } from '../../catalogue/prices/money.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, parseFields, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { aboutOffers } from '../../pages/buyingGuide.ts'
import { applicationsIn } from '../../people/applications.ts'
import { balanceOf } from '../../people/balance.ts'
import { hasComeDown, lowestOffer, offersOf, proposedOffers } from '../../people/offers.ts'
import { messagesAbout, messageTemplates, priceMessage, sendToSeller } from '../../people/sellerMessages.ts'
import { goodsOrRefuse } from './goods.ts'

const balanceRecord = (user: Shopper) => ({ id: String(user.uid), total_amount: String(balanceOf(user).total) })

export const goodsRequests: Endpoints = {
  '/Goods/getBaseInfo': ({ pid }: FieldsOf<typeof goodsGetBaseInfo>, { market }): ResponseOf<typeof goodsGetBaseInfo> => {
    const goods = goodsOrRefuse(pid)
    return {
      apply_status: applicationsIn(market).isUnderReview(goods) ? releaseStatus.inReview : releaseStatus.none,
      final_price_jp: yenDigits(goods.price),
      pimg: goods.pictures[0],
      pname: goods.nameZh,
      site_id: goods.siteId,
      tags: tagsOf(goods).flatMap(({ text }) => text ?? []),
    }
  },
  '/Goods/applyCreate': ({ pid, note }: FieldsOf<typeof applyCreate>, { market, visitor }) => {
    if (!note?.trim()) throw new Refusal(1, '请填写申请理由')
    const goods = goodsOrRefuse(pid)
    if (applicationsIn(market).isUnderReview(goods)) throw new Refusal(1, '该商品已有用户提交解除限制，正在审核中')
    applicationsIn(market).add(goods, visitor)
    return {}
  },
  '/Goods/getGoodsCheaperInfo': (
    { pid }: FieldsOf<typeof goodsGetGoodsCheaperInfo>,
    { user },
  ): ResponseOf<typeof goodsGetGoodsCheaperInfo> => {
    const goods = goodsOrRefuse(pid)
    const offers = offersOf(user)
    const objection = offers.objectionTo(goods)
    return {
      rate_list: proposedOffers(goods),
      min_price_jp: String(lowestOffer(goods)),
      max_price_jp: String(goods.price - 1),
      desire_text: '卖家同意后会降价，所有人都能按新价格购买，请尽快下单。',
      desire_tips_text: `${yenDigits(lowestOffer(goods))}~${inYen(goods.price - 1)}`,
      user_can_cheap: !objection,
      reason: objection,
      remaining_cheaper_times: String(offers.offersLeft),
      cheapened_price_jp: String(offers.priceFor(goods) ?? ''),
      help_action: `vo://mall/card?page_id=${cardPages.buyingGuide}&target_card_id=${encodeURIComponent(aboutOffers)}`,
      threshold_price_jp: lowestOffer(goods),
      goods_ask_info: {
        can_send_ask: !objection,
        price_jp: String(messagePrice),
        detail: {
          title: '自动留言',
          content: priceMessage[0],
          content_zh: priceMessage[1],
        },
        user_balance_info: balanceRecord(user),
        pay_info: { exchange_rate: String(exchangeRate), price_rmb: String(toYuan(messagePrice)) },
      },
    }
  },
  '/Order/checkCheap': ({ pid, price_jp }: FieldsOf<typeof orderCheckCheap>) => {
    const goods = goodsOrRefuse(pid)
    return !hasComeDown(goods) && Number(price_jp) >= lowestOffer(goods) && Number(price_jp) < goods.price
  },
  '/GoodsAsk/getConfig': ({ pid }: FieldsOf<typeof goodsAskGetConfig>, { user }): ResponseOf<typeof goodsAskGetConfig> => ({
    detail: messageTemplates.map(({ text: [content, content_zh], answer: _, ...template }) => ({
      ...template,
      content,
      content_zh,
    })),
    price_jp: messagePrice,
    ask_list: messagesAbout(pid, user).map(({ pid, type }) => ({ pid, tpl_type: type })),
    user_balance_info: balanceRecord(user),
  }),
  '/GoodsAsk/sendMsg': ({ pid, tpl_type, inputs_values }: FieldsOf<typeof sendMsg>, { user }) =>
    sendToSeller(user, goodsOrRefuse(pid), tpl_type, parseFields(inputs_values)),
}
