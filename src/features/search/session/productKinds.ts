/** What some sites sell beside each other, and keep apart in searches. */
export interface ProductKind {
  label: string
  /** As requests name it. */
  value: string
}

const kind = (label: string, value: string): ProductKind => ({ label, value })
const inColours = [kind('多色显示一个', '0'), kind('多色显示全部', '1')]

const kinds: Record<string, ProductKind[]> = {
  14: [kind('商品', '0'), kind('制品', '1')],
  22: [kind('通常商品', ''), kind('书籍', '1')],
  24: inColours,
  25: inColours,
}

/** The site's first kind is the one that shows until the user chooses. Most sites have none. */
export const productKindsOf = (siteId: string) => kinds[siteId] ?? []
