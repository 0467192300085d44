import type { Family } from '../family.ts'
import { remembered, type Shopper } from '../market.ts'

type Fields = Partial<Record<string, string>>

/** What a shopper doesn't want to find, newest first, under the id of the goods or the seller's id on its site. */
export const blocksOf = remembered((_: Shopper) => ({ goods: new Map<string, Fields>(), sellers: new Map<string, Fields>() }))

const block = (blocked: Map<string, Fields>, id = '', about: Fields) => {
  const others = [...blocked].filter(([other]) => other !== id)
  blocked.clear()
  for (const [key, value] of [[id, about] as const, ...others]) blocked.set(key, value)
}

export const searchBlocks: Family = {
  '/UserSearchBlock/blockGoods': (goods, { user }) => block(blocksOf(user).goods, goods.pid, goods),
  '/UserSearchBlock/unblockGoods': ({ pid = '' }, { user }) => void blocksOf(user).goods.delete(pid),
  '/UserSearchBlock/blockSeller': (seller, { user }) => block(blocksOf(user).sellers, seller.org_seller_id, seller),
  '/UserSearchBlock/unblockSeller': ({ org_seller_id = '' }, { user }) => void blocksOf(user).sellers.delete(org_seller_id),
}
