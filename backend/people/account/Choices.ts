import { refuse } from '../../endpoint.ts'

interface Choice {
  id: string
  /** 1: the default. 0: any other. */
  is_default: number
}

/** Unless the list is empty, exactly one item is the default. */
export class Choices<Item extends Choice> {
  constructor(
    private items: Item[],
    private readonly missing: string,
  ) {}

  /** The default first, then the latest. */
  get list(): readonly Item[] {
    return this.items.toSorted((a, b) => b.is_default - a.is_default)
  }

  findOrRefuse = (id?: string) => this.items.find((item) => item.id === id) ?? refuse(1, this.missing)

  save(item: Item) {
    const others = this.items.filter(({ id }) => id !== item.id)
    this.items =
      others.length < this.items.length ? this.items.map((old) => (old.id === item.id ? item : old)) : [item, ...others]
    this.setDefault(item.is_default ? item : (others.find(({ is_default }) => is_default) ?? others[0] ?? item))
  }

  remove(id?: string) {
    const removed = this.findOrRefuse(id)
    this.items = this.items.filter((item) => item !== removed)
    this.setDefault(this.items.find(({ is_default }) => is_default) ?? this.items[0])
  }

  setDefault(chosen?: Item) {
    for (const item of this.items) item.is_default = Number(item === chosen)
  }
}
