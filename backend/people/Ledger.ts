import { now } from '../catalogue/time.ts'

export interface Entry {
  id: string
  amount: number
  /** The reason as the shopper reads it: "充值". */
  reason: string
  at: number
  orderSn?: string
}

export class Ledger {
  /** The latest first. */
  readonly entries: Entry[] = []
  total = 0

  constructor(entries: Omit<Entry, 'id'>[] = []) {
    for (const entry of [...entries].sort((a, b) => a.at - b.at)) this.insert(entry)
  }

  add(amount: number, reason: string, orderSn?: string) {
    this.insert({ amount, reason, orderSn, at: now() })
  }

  private insert(entry: Omit<Entry, 'id'>) {
    const index = this.entries.findIndex(({ at }) => at <= entry.at)
    this.entries.splice(index < 0 ? this.entries.length : index, 0, { id: String(this.entries.length + 1), ...entry })
    this.total += entry.amount
  }
}
