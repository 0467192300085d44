import { membersOf } from '~/api/client/parseResponse'
import { jsonToString } from '~/api/client/read'
import { type FeedbackQuestion, searchResFeedbackCreate, searchResFeedbackInfo } from '~/api/search/feedback'
import { makeState } from '~/device/makeState'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import type { SearchFeedbackArgs } from '../openers'

export const answersTo = ({ options = {} }: FeedbackQuestion) =>
  membersOf(options).map(([value, label]) => ({ value, label: jsonToString(label) }))

export class SearchFeedback {
  readonly info = new Query(() => searchResFeedbackInfo({}))
  private answers = new Map<FeedbackQuestion, string>()

  constructor(private readonly args: SearchFeedbackArgs) {
    makeState(this)
    console.debug(`[Feedback] siteId = ${args.siteId}`)
  }

  get questions() {
    const { faq = [], feedback = [] } = this.info.value ?? {}
    return [...faq, ...feedback]
  }

  answerTo(question: FeedbackQuestion) {
    return this.answers.get(question) ?? jsonToString(question.value)
  }

  answer(question: FeedbackQuestion, answer: string) {
    this.answers = new Map(this.answers).set(question, answer)
  }

  /** The first question with options that the user hasn't answered. They needn't write anything. */
  get issue(): FormIssue | undefined {
    const open = this.questions.find((question) => {
      const options = answersTo(question)
      const isChoice = question.type === 'radio' || question.type === 'select'
      return isChoice && options.length > 0 && !options.some(({ value }) => value === this.answerTo(question))
    })
    return open && [open.title ?? '', open.title ? `请回答“${open.title}”` : '请回答所有问题']
  }

  async send() {
    const { faq = [], feedback = [] } = this.info.value ?? {}
    const { keyword, translated, count, siteId, picture } = this.args
    const answered = (questions: FeedbackQuestion[]) =>
      questions.map((question) => ({ ...question, value: this.answers.get(question) ?? question.value }))
    await searchResFeedbackCreate({
      org_keyword: keyword,
      trans_keyword: translated,
      goods_cnt: count,
      faq: answered(faq),
      feedback: answered(feedback),
      img_key: picture?.key ?? '',
      site_id: siteId,
    })
  }
}
