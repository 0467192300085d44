import { conditions, type RelShopSeller } from '~/api/goods/offers'

export function countText(offers: Pick<RelShopSeller, 'type'>[]) {
  const countOf = (type: RelShopSeller['type']) => offers.filter((offer) => offer.type === type).length
  const usedCount = countOf(conditions.used)
  const newCount = countOf(conditions.new)
  if (usedCount && newCount) return `${usedCount + newCount}件 新品和二手`
  if (newCount) return `${newCount}件 新品`
  return usedCount ? `${usedCount}件 二手` : `${offers.length}件`
}
