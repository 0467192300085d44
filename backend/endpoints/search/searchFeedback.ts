import { jsonToObject, jsonToString, listOf, record } from '../../../src/api/client/read.ts'
import { normalizeGoodsLinkInput } from '../../../src/api/goods/goodsLinks.ts'
import type { searchResFeedbackCreate, searchResFeedbackInfo } from '../../../src/api/search/feedback.ts'
import { findShopByUrl } from '../../catalogue/freebuy/shopGoods.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { type Endpoints, type FieldsOf, parseList, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { sendMessage } from '../../people/messages/index.ts'
import { messagePictureUrl } from '../../people/messages/message.ts'
import { schedule } from '../../people/schedule.ts'
import { findGoodsByUrl } from '../goods/goodsLinks.ts'

const parseAnswers = listOf(record({ type: jsonToString, value: jsonToString, options: jsonToObject }))

const isAnswered = ({ type, value, options = {} }: ReturnType<typeof parseAnswers>[number]) =>
  type === 'textarea' || Object.hasOwn(options, value)

function purchaseLink(link: string) {
  const goods = findGoodsByUrl(link)
  if (goods) return goodsLink(goods.pid)
  return findShopByUrl(link) && `vo://mall/site/freebuy?link=${encodeURIComponent(link)}`
}

/** In minutes. */
const reviewTime = 3

function sendPurchaseLink(text: string, shopper: Shopper) {
  const link = normalizeGoodsLinkInput(text)
  const action = link && purchaseLink(link)
  if (!action) return
  const content = `您反馈的商品可以代购，点这里就能购买。<br>${new URL(link).hostname}`
  schedule(shopper, reviewTime, () =>
    sendMessage(shopper, {
      title: '找到了您想要的商品',
      img: messagePictureUrl('1f50d-studio'),
      content,
      action,
    }),
  )
}

export const searchFeedback: Endpoints = {
  '/Search/resFeedbackInfo': (): ResponseOf<typeof searchResFeedbackInfo> => ({
    faq: [
      {
        title: '搜索结果符合您的预期吗？',
        type: 'radio',
        name: 'satisfied',
        options: { good: '符合，找到了想要的商品', some: '部分符合', bad: '不符合' },
      },
    ],
    feedback: [
      {
        title: '您遇到了什么问题？',
        type: 'select',
        name: 'kind',
        options: { few: '商品太少', wrong: '结果与关键词无关', translation: '关键词翻译不准确', slow: '搜索太慢', other: '其他' },
      },
      { title: '建议与吐槽', type: 'textarea', name: 'note' },
    ],
  }),
  '/Search/resFeedbackCreate': ({ faq, feedback }: FieldsOf<typeof searchResFeedbackCreate>, { visitor }) => {
    const answers = parseAnswers([...parseList(faq), ...parseList(feedback)])
    if (!answers.every(isAnswered)) throw new Refusal(1, '请回答所有问题')
    if (visitor) for (const { value } of answers) sendPurchaseLink(value, visitor)
    return {}
  },
}
