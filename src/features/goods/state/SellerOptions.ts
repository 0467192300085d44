import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { GoodsModel } from '~/api/goods'
import type { GoodsOptionField } from '~/api/goods/description'
import { jsonToString } from '~/api/read'
import { writeUserLog } from '~/device/userLog'

/** What the seller wants to know of the buyer, and what the user noted for it. The phone keeps the notes of each goods. */
export class SellerOptions {
  /** None, if the seller asks nothing. */
  options: GoodsOptionField[] = []
  /** Under the label of each option. */
  private noted: Record<string, string> = {}
  private pid = ''

  constructor() {
    makeAutoObservable<this, 'noted' | 'pid'>(
      this,
      { options: observableRef, noted: observableRef, pid: false },
      { autoBind: true },
    )
  }

  /** The answers to what is asked now; a seller may have changed the questions. */
  get answers(): Record<string, string> {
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

  /** Another colour of the goods starts with the notes that were made for the last one. */
  async show({ pid, ext_info }: GoodsModel) {
    const isAnother = pid !== this.pid
    this.options = ext_info?.custom_options ?? []
    this.pid = pid
    if (!isAnother || !this.options.length) return
    try {
      const noted = await (await loadMemos()).read(pid)
      if (noted && pid === this.pid) runInAction(() => (this.noted = textsOf(noted)))
    } catch (error) {
      writeUserLog('[DB]', error)
    }
  }

  async save(answers: Record<string, string>) {
    this.noted = answers
    await (await loadMemos()).write(this.pid, answers)
  }
}

/** The database comes with the first goods that needs it. */
const loadMemos = async () => (await import('~/stores/search/goodsMemos')).goodsMemos

const textsOf = (noted: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(noted).map(([label, answer]) => [label, jsonToString(answer)]))
