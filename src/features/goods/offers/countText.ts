/** Says how many offers there are of which condition: type "1" is used, "2" is new. */
export function countText(offers: { type: string }[]) {
  const countOf = (type: string) => offers.filter((offer) => offer.type === type).length
  const used = countOf('1')
  const fresh = countOf('2')
  if (used && fresh) return `${used + fresh}件 新品和二手`
  if (fresh) return `${fresh}件 新品`
  return used ? `${used}件 二手` : `${offers.length}件`
}
