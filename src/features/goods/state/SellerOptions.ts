import { runInAction } from 'mobx'
import type { GoodsModel } from '~/api/goods'
import type { GoodsOptionField } from '~/api/goods/description'
import { jsonToString, jsonToStringList } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'

/** Several where the seller lets the buyer choose several. */
type SellerOptionAnswer = string | string[]
type Answers = Record<string, SellerOptionAnswer>

/** What the seller wants to know of the buyer, and what the user noted for it. The phone keeps the notes of each goods. */
export class SellerOptions {
  /** None, if the seller asks nothing. */
  options: GoodsOptionField[] = []
  /** Under the label of each option. */
  private noted: Answers = {}
  private pid = ''
  /** The user whose notes of earlier visits were read. Nobody, before the goods has told what its seller asks. */
  private reader?: string
  /** Settles once the notes of an earlier visit are here. */
  reading = Promise.resolve()

  constructor() {
    makeState(this)
  }

  /** The answers to what is asked now; a seller may have changed the questions. */
  get answers(): Answers {
    return Object.fromEntries(
      this.options.flatMap(({ label }) => (Object.hasOwn(this.noted, label) ? [[label, this.noted[label] ?? '']] : [])),
    )
  }

  get answerCount() {
    return Object.keys(this.answers).length
  }

  /** As orders and the cart take them. */
  get asText() {
    return this.answerCount ? JSON.stringify(this.answers) : undefined
  }

  /**
   * Another colour of the goods starts with the notes that were made for the last one. Whoever signs in on the page finds the notes of his
   * earlier visits beside what he has just noted.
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

  /** Counts for purchases from this page at once, and is remembered with `save`. No text, or an empty one, takes the answer back. */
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

/** The database comes with the first goods that needs it. */
const loadMemos = async () => (await import('~/stores/search/goodsMemos')).goodsMemos

const answersOf = (noted: Record<string, unknown>): Answers =>
  Object.fromEntries(
    Object.entries(noted).map(([label, answer]) => [
      label,
      Array.isArray(answer) ? jsonToStringList(answer) : jsonToString(answer),
    ]),
  )
