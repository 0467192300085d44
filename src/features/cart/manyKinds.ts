import { confirmManyKinds } from './openers'

/** More kinds of goods than these go home only by slower ways. */
const mostKinds = 20

interface ChosenOfShop {
  site_id: string
  shop_name: string
  goods: { goods: { presale_time: string } }[]
}

/** Asks whoever has chosen very many kinds in one shop. Presales travel by themselves. */
export async function mayHaveManyKinds(shops: ChosenOfShop[]) {
  for (const { site_id, shop_name, goods } of shops) {
    const kinds = goods.filter((entry) => !entry.goods.presale_time).length
    if (kinds > mostKinds) return confirmManyKinds({ site_id, shop_name, kinds })
  }
  return true
}
