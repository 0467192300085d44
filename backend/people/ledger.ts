import { sum } from '../catalogue/lists.ts'
import { now } from '../catalogue/time.ts'

/** An amount that a shopper has got or spent. */
export interface Entry {
  id: string
  amount: number
  /** What the shopper reads: "充值". */
  reason: string
  at: number
  /** The number of the order that the amount belongs to. */
  orderSn?: string
}

/** What a shopper has of something, such as points: all that came in and went out adds up to it. */
export class Ledger {
  /** All amounts that came in and went out, the latest first. */
  readonly entries: Entry[] = []

  constructor(entries: Omit<Entry, 'id'>[] = []) {
    for (const entry of [...entries].sort((a, b) => a.at - b.at)) this.keep(entry)
  }

  get total() {
    return sum(this.entries.map(({ amount }) => amount))
  }

  add(amount: number, reason: string, orderSn?: string) {
    this.keep({ amount, reason, orderSn, at: now() })
  }

  private keep(entry: Omit<Entry, 'id'>) {
    const place = this.entries.findIndex(({ at }) => at <= entry.at)
    this.entries.splice(place < 0 ? this.entries.length : place, 0, { id: String(this.entries.length + 1), ...entry })
  }
}
