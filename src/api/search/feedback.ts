import {
  jsonToObject,
  jsonToString,
  jsonToStringOrNone,
  listOf,
  type RecordOf,
  record,
  required,
  requiredOrEmpty,
} from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'

/** Sent back unchanged, with the user's answer added. */
const question = record({
  title: jsonToStringOrNone,
  /** "radio" and "select" offer `options`, "textarea" takes the user's own words. */
  type: jsonToString,
  name: jsonToString,
  /** The user's answer: a text or a number. The back end may propose one. */
  value: (json: unknown) => json ?? undefined,
  /** The possible answers by their codes. `membersOf` lists them in the back end's order. */
  options: jsonToObject,
})
export type FeedbackQuestion = RecordOf<typeof question>

export const feedbackInfo = required(record({ faq: listOf(question), feedback: listOf(question) }))
type FeedbackInfo = RecordOf<typeof feedbackInfo>

export const searchResFeedbackInfo = get<NoParams, FeedbackInfo>('/Search/resFeedbackInfo', feedbackInfo)

type Feedback = {
  org_keyword: string
  trans_keyword: string
  goods_cnt: number
  /** Both lists of questions, with the user's answers. */
  faq: FeedbackQuestion[]
  feedback: FeedbackQuestion[]
  img_key: string
  /** The site that was searched, or `all`. */
  site_id: string
}
export const searchResFeedbackCreate = postQuietly<Feedback, void>('/Search/resFeedbackCreate', requiredOrEmpty(noContent))
