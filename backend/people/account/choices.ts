import { Refusal } from '../../endpoint.ts'

interface Choice {
  id: string
  /** 1 for the item that is the default, 0 for all others. */
  is_default: number
}

/** Things that somebody chooses from, such as addresses. As long as there are any, exactly one is the default. */
export class Choices<Item extends Choice> {
  constructor(
    private items: Item[],
    private readonly missing: string,
  ) {}

  /** The default first, then the latest. */
  get list(): readonly Item[] {
    return this.items.toSorted((a, b) => b.is_default - a.is_default)
  }

  /** Refuses an id that is nobody's, or somebody else's. */
  find(id?: string) {
    const found = this.items.find((item) => item.id === id)
    if (!found) throw new Refusal(1, this.missing)
    return found
  }

  /** Adds the item, or puts it in the place of the one with its id. */
  keep(item: Item) {
    const others = this.items.filter(({ id }) => id !== item.id)
    this.items =
      others.length < this.items.length ? this.items.map((old) => (old.id === item.id ? item : old)) : [item, ...others]
    this.prefer(item.is_default ? item : (others.find(({ is_default }) => is_default) ?? others[0] ?? item))
  }

  remove(id?: string) {
    const removed = this.find(id)
    this.items = this.items.filter((item) => item !== removed)
    this.prefer(this.items.find(({ is_default }) => is_default) ?? this.items[0])
  }

  prefer(chosen?: Item) {
    for (const item of this.items) item.is_default = Number(item === chosen)
  }
}
