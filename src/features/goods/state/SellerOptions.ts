import { runInAction } from 'mobx'
import { jsonToString, jsonToStringList } from '~/api/client/read'
import type { GoodsModel } from '~/api/goods'
import type { GoodsOptionField } from '~/api/goods/description'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { goodsMemos } from '~/stores/search/goodsMemos'
import { userStore } from '~/stores/user/user'

type SellerOptionAnswer = string | string[]
type Answers = Record<string, SellerOptionAnswer>

/** The questions that the seller has for the buyer, and the user's answers. The phone stores these for each item. */
export class SellerOptions {
  options: GoodsOptionField[] = []
  private savedAnswers: Answers = {}
  private pid = ''
  /** The user whose earlier answers were loaded. Missing until the item's response has questions. */
  private reader?: string
  /** Resolves once the user's earlier answers are loaded. */
  reading = Promise.resolve()

  constructor() {
    makeState(this)
  }

  /** The answers to the current questions, since the seller may have changed them. */
  get answers(): Answers {
    return Object.fromEntries(
      this.options.flatMap(({ label }) =>
        Object.hasOwn(this.savedAnswers, label) ? [[label, this.savedAnswers[label] ?? '']] : [],
      ),
    )
  }

  get answerCount() {
    return Object.keys(this.answers).length
  }

  /** The answers for an order. Missing if there are none. */
  get orderOptions() {
    return this.answerCount ? this.answers : undefined
  }

  /**
   * Takes over the questions of an item. The user's earlier answers to them replace those for another variant, but join those
   * given before signing in.
   */
  applyGoods({ pid, ext_info }: GoodsModel) {
    if (pid !== this.pid) this.reader = undefined
    this.options = ext_info?.custom_options ?? []
    this.pid = pid
    const { currentUserId } = userStore
    if (!this.options.length || this.reader === currentUserId) return
    const isFirst = this.reader === undefined
    this.reader = currentUserId
    this.reading = this.load(pid, isFirst)
  }

  private async load(pid: string, isFirst: boolean) {
    const { reader } = this
    try {
      const memo = await goodsMemos.read(pid)
      if (!memo || pid !== this.pid || reader !== this.reader) return
      console.debug(`[DB] Read '${Object.keys(memo).length}' entries for pid '${pid}'`)
      runInAction(() => (this.savedAnswers = { ...answersOf(memo), ...(!isFirst && this.savedAnswers) }))
      console.debug('[DB] _loadMemoSheet:', this.answers)
    } catch (error) {
      writeUserLog('[DB]', error)
    }
  }

  answerTo(label: string): string[] {
    return [this.answers[label] ?? []].flat()
  }

  /** Sets an answer for purchases from this page; `save` stores it on the phone. An empty text removes the answer. */
  setAnswer({ label, input_type }: GoodsOptionField, texts: string[]) {
    console.debug(`Save memosheet '${label}' with '${texts}'`)
    const filledTexts = texts.filter(Boolean)
    const [first] = filledTexts
    const { [label]: _, ...others } = this.savedAnswers
    this.savedAnswers = first ? { ...others, [label]: input_type === 'multi_select' ? filledTexts : first } : others
  }

  async save() {
    await goodsMemos.write(this.pid, this.answers)
  }
}

const answersOf = (memo: Record<string, unknown>): Answers =>
  Object.fromEntries(
    Object.entries(memo).map(([label, answer]) => [
      label,
      Array.isArray(answer) ? jsonToStringList(answer) : jsonToString(answer),
    ]),
  )
