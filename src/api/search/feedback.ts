import {
  jsonToObject,
  jsonToString,
  jsonToStringOrNone,
  listOf,
  type RecordOf,
  record,
  required,
  requiredOrEmpty,
} from '../road/read'
import { get, type NoParams, nothing, postQuietly } from '../road/request'

/** Goes back with its answer, and otherwise as it came. */
const question = record({
  title: jsonToStringOrNone,
  /** "radio" and "select" are answered with one of the options, "textarea" in the user's own words. */
  type: jsonToString,
  name: jsonToString,
  /** May be answered already, by a text or a number. */
  value: (json: unknown) => json ?? undefined,
  /** What each answer says, by its name. `membersOf` has them in their order. */
  options: jsonToObject,
})
export type FeedbackQuestion = RecordOf<typeof question>

export const feedbackInfo = required(record({ faq: listOf(question), feedback: listOf(question) }))
type FeedbackInfo = RecordOf<typeof feedbackInfo>

export const searchResFeedbackInfo = get<NoParams, FeedbackInfo>('/Search/resFeedbackInfo', feedbackInfo)

type Feedback = {
  org_keyword: string
  trans_keyword: string
  /** How many goods had been found. */
  goods_cnt: number
  /** Both lists of questions with their answers, as JSON. */
  faq: string
  feedback: string
  /** The picture that was searched for. */
  img_key: string
  /** Or `all`. */
  site_id: string
}
export const searchResFeedbackCreate = postQuietly<Feedback, void>('/Search/resFeedbackCreate', requiredOrEmpty(nothing))
