import { findEntry } from '../../catalogue/lists.ts'
import type { Endpoints, Fields } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { cancelDiscards } from '../../people/orders/warehouse/discards.ts'
import { aboutDiscards, questions } from './helpers/questions.ts'

export const robot: Endpoints = {
  '/Robot/getQuestions': () => Object.entries(questions).map(([subject, all]) => ({ subject, questions: Object.keys(all) })),
  '/Robot/ask': ({ question, agreed }: Fields<'question' | 'agreed'>, { visitor }) =>
    (question === aboutDiscards && (visitor ? cancelDiscards(ordersOf(visitor), agreed) : '请先登录，再点一次这个问题。')) ||
    findEntry(Object.assign({}, ...Object.values(questions)), question),
}
