import { runInAction } from 'mobx'
import { jsonToString, jsonToStringList } from '~/api/client/read'
import type { GoodsModel } from '~/api/goods'
import type { GoodsOptionField } from '~/api/goods/description'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'

/** An answer to a seller's question, or several if the question allows that. */
type SellerOptionAnswer = string | string[]
type Answers = Record<string, SellerOptionAnswer>

/** What the seller wants to know of the buyer, and the user's answers. The phone keeps these for each item. */
export class SellerOptions {
  /** The seller's questions. */
  options: GoodsOptionField[] = []
  /** The user's answers, by the label of the question. */
  private noted: Answers = {}
  private pid = ''
  /** The user whose earlier answers were read. There is none until the goods' reply has the questions. */
  private reader?: string
  /** Resolves once the user's earlier answers are read. */
  reading = Promise.resolve()

  constructor() {
    makeState(this)
  }

  /** The answers to the present questions: the seller may have changed them since. */
  get answers(): Answers {
    return Object.fromEntries(
      this.options.flatMap(({ label }) => (Object.hasOwn(this.noted, label) ? [[label, this.noted[label] ?? '']] : [])),
    )
  }

  get answerCount() {
    return Object.keys(this.answers).length
  }

  /** The answers as text, for orders and the cart. */
  get asText() {
    return this.answerCount ? JSON.stringify(this.answers) : undefined
  }

  /**
   * Takes the questions of an item. If it is another variant, the answers given for the last one stay. If the user has just signed in, their
   * earlier answers join those that they have just given.
   */
  show({ pid, ext_info }: GoodsModel) {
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
      const noted = await (await loadMemos()).read(pid)
      if (!noted || pid !== this.pid || reader !== this.reader) return
      console.debug(`[DB] Read '${Object.keys(noted).length}' entries for pid '${pid}'`)
      runInAction(() => (this.noted = { ...answersOf(noted), ...(!isFirst && this.noted) }))
      console.debug('[DB] _loadMemoSheet:', this.answers)
    } catch (error) {
      writeUserLog('[DB]', error)
    }
  }

  answerTo(label: string): string[] {
    return [this.answers[label] ?? []].flat()
  }

  /** Notes an answer, which counts at once for purchases from this page; `save` keeps it on the phone. An empty text removes the answer. */
  note({ label, input_type }: GoodsOptionField, texts: string[]) {
    console.debug(`Save memosheet '${label}' with '${texts}'`)
    const given = texts.filter(Boolean)
    const [first] = given
    const { [label]: _, ...others } = this.noted
    this.noted = first ? { ...others, [label]: input_type === 'multi_select' ? given : first } : others
  }

  async save() {
    await (await loadMemos()).write(this.pid, this.answers)
  }
}

/** Loads the phone's database with the answers, whose code comes with the first goods that needs it. */
const loadMemos = async () => (await import('~/stores/search/goodsMemos')).goodsMemos

const answersOf = (noted: Record<string, unknown>): Answers =>
  Object.fromEntries(
    Object.entries(noted).map(([label, answer]) => [
      label,
      Array.isArray(answer) ? jsonToStringList(answer) : jsonToString(answer),
    ]),
  )
