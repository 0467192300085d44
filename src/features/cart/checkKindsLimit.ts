import { confirmManyKinds } from './openers'

/** How many kinds of goods from one shop can travel on all lines. More of them can only travel on slower ones. */
const maxKinds = 20

interface ChosenOfShop {
  site_id: string
  shop_name: string
  goods: { goods: { presale_time: string } }[]
}

/** Warns a user who has chosen very many kinds of goods from one shop. Pre-ordered goods don't count, since they travel alone. */
export async function checkKindsLimit(shops: ChosenOfShop[]) {
  for (const { site_id, shop_name, goods } of shops) {
    const kinds = goods.filter((entry) => !entry.goods.presale_time).length
    if (kinds > maxKinds) return confirmManyKinds({ site_id, shop_name, kinds })
  }
  return true
}
