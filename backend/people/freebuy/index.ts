import { memoized, type Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'
import { FreePurchases } from './FreePurchases.ts'
import { seedFreePurchases } from './seed.ts'

export const freePurchasesOf = memoized((shopper: Shopper) => {
  const purchases = new FreePurchases(shopper)
  if (!isNewcomer(shopper)) seedFreePurchases(purchases, shopper)
  return purchases
})
