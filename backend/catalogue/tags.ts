import type { GoodsTag } from '../../src/api/lists/goodsListItem.ts'
import type { Goods } from './goods.ts'
import { isShippingFree } from './prices/fees.ts'

export type Tag = Partial<GoodsTag>

const greyTag = (text: string): Tag => ({ text, bg_color: '#F5F5F5', fg_color: '#191919' })
export const greenTag = (text: string): Tag => ({ text, bg_color: '#E6F6EE', fg_color: '#137C4A' })
export const orangeTag = (text: string): Tag => ({ text, bg_color: '#FFF1DE', fg_color: '#A05D00' })

/** The most important first. */
export function tagsOf(goods: Goods): Tag[] {
  const { presaleTime, condition, seller, stock, isNew, auction, page } = goods
  const tags = [
    presaleTime && orangeTag('预售'),
    isNew ? greenTag('全新') : greyTag(condition.nameZh),
    isShippingFree(goods) && greenTag('免日本运费'),
    !page && seller.isBusiness && greyTag('专业卖家'),
    stock === 1 && !auction && orangeTag('仅此一件'),
  ]
  return tags.filter((tag): tag is Tag => Boolean(tag))
}

export const tagTexts = (goods: Goods) => tagsOf(goods).flatMap(({ text }) => text ?? [])
