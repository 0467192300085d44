import { confirmManyKinds } from './openers'

/** The largest number of kinds from one shop that all shipping methods take. More of them can only travel by slower methods. */
const maxKinds = 20

interface ChosenOfShop {
  site_id: string
  shop_name: string
  goods: { goods: { presale_time: string } }[]
}

/** Pre-ordered items don't count, since they travel alone. */
export async function checkKindsLimit(shops: ChosenOfShop[]) {
  for (const { site_id, shop_name, goods } of shops) {
    const kinds = goods.filter((entry) => !entry.goods.presale_time).length
    if (kinds > maxKinds) return confirmManyKinds({ site_id, shop_name, kinds })
  }
  return true
}
