import { jsonToObject, jsonToString, listOf, record } from '../../../src/api/road/read.ts'
import type { searchResFeedbackCreate, searchResFeedbackInfo } from '../../../src/api/search/feedback.ts'
import { type Family, type FieldsOf, listIn, Refusal, type Reply } from '../../family.ts'

const answersIn = listOf(record({ type: jsonToString, value: jsonToString, options: jsonToObject }))

/** Whether a question was answered. Where it has options, the answer has to be one of them. */
const isAnswered = ({ type, value, options = {} }: ReturnType<typeof answersIn>[number]) =>
  type === 'textarea' || Object.hasOwn(options, value)

export const searchFeedback: Family = {
  '/Search/resFeedbackInfo': (): Reply<typeof searchResFeedbackInfo> => ({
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
  '/Search/resFeedbackCreate': ({ faq, feedback }: FieldsOf<typeof searchResFeedbackCreate>) => {
    if (!answersIn([...listIn(faq), ...listIn(feedback)]).every(isAnswered)) throw new Refusal(1, '请回答所有问题')
    return {}
  },
}
