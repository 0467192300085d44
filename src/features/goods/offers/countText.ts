import { conditions, type RelShopSeller } from '~/api/goods/offers'

export function countText(offers: Pick<RelShopSeller, 'type'>[]) {
  const countOf = (type: RelShopSeller['type']) => offers.filter((offer) => offer.type === type).length
  const used = countOf(conditions.used)
  const fresh = countOf(conditions.new)
  if (used && fresh) return `${used + fresh}件 新品和二手`
  if (fresh) return `${fresh}件 新品`
  return used ? `${used}件 二手` : `${offers.length}件`
}
