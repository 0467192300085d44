import type { GoodsModel } from '~/api/goods'
import type { GoodsTag } from '~/api/lists/goodsListItem'

const authenticated: Partial<GoodsTag> = { text: '安心鉴定', bg_color: '#191919', icon: 'assets/goods_detail/authenticate.png' }

/** The service's tags of an item. If there are coloured tags, the plain ones only add what the service doesn't do ("0|"). */
export function goodsServiceTagItems({ tags, tags_v2, async_fetch }: GoodsModel): Partial<GoodsTag>[] {
  const plain = tags_v2.length ? tags.filter((text) => text.startsWith('0|')) : tags
  return [...tags_v2, ...plain.map((text) => ({ text })), ...(async_fetch?.authenticate_info?.enable ? [authenticated] : [])]
}
