import type { GoodsModel } from '~/api/goods'
import type { GoodsDescription } from '~/api/goods/description'
import { feeTitles, type GoodsFeeGroup, type GoodsFeeRow, type GoodsShippingFee } from '~/api/goods/fees'
import { siteIds } from '~/api/sellers/siteIds'

type Groups = Pick<GoodsModel, 'introduce' | 'introduce_group'>

function effectiveFeeGroups({ introduce, introduce_group }: Groups): GoodsFeeGroup[] {
  const filledGroups = introduce_group.filter(({ list }) => list.length)
  if (filledGroups.length || !introduce.length) return filledGroups
  return [{ type: 'legacy', title: '', default_show_count: 0, list: introduce }]
}

export function feeGroupsForDisplay(goods: GoodsModel, description?: GoodsDescription, fee?: GoodsShippingFee) {
  const introduce_group = description?.introduce_group.length ? description.introduce_group : goods.introduce_group
  const groups = effectiveFeeGroups({ introduce: goods.introduce, introduce_group })
  if (!fee) return groups
  return groups.map((group) => ({ ...group, list: group.list.map((row) => withShopFee(row, fee, goods.site_id)) }))
}

export const isJapanShipping = ({ key }: GoodsFeeRow) => key?.text === feeTitles.japanShipping

/**
 * The row with the freight within Japan, for a bid. The older list without groups comes first, even if the page doesn't show it.
 */
export function japanShipping({ introduce, introduce_group, site_id }: GoodsModel, fee?: GoodsShippingFee) {
  const row = [introduce, ...introduce_group.map(({ list }) => list)].flat().find(isJapanShipping)
  return row && fee ? withShopFee(row, fee, site_id) : row
}

function withShopFee(row: GoodsFeeRow, fee: GoodsShippingFee, siteId: string): GoodsFeeRow {
  if (!isJapanShipping(row)) return row
  if (siteId !== siteIds.surugaya) {
    const { text, express_guard, guard_no_fee_jp, guard_yes_fee_jp } = fee
    return { ...row, val: row.val && { ...row.val, text, more: { express_guard, guard_no_fee_jp, guard_yes_fee_jp } } }
  }
  const { key, val = row.val } = fee.shipping_fee_tip ?? {}
  return {
    key: key ? { ...key, text: key.text || feeTitles.japanShipping } : row.key,
    // Below 0: the shop doesn't send to the warehouse, so there is no amount to show.
    val: val && { ...val, text_v2: Number.parseInt(fee.shipping_fee_jp, 10) >= 0 ? `${fee.shipping_fee_jp}日元` : '' },
  }
}

export const isFeeOrLegacyGroup = ({ type }: Pick<GoodsFeeGroup, 'type'>) => type === 'fee' || type === 'legacy'

export const hasAttrFeeGroup = ({ introduce_group }: GoodsModel) =>
  introduce_group.some(({ type, list }) => type === 'attr' && list.length > 0)

/** Finds a list in a response by its path, such as `others.steps`. */
export function findList(response: unknown, path: string): unknown[] {
  const value = path
    .split('.')
    .reduce<unknown>((part, name) => (Object.hasOwn(Object(part), name) ? Object(part)[name] : undefined), response)
  return Array.isArray(value) ? value : []
}
