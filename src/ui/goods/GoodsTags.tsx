import type { ReactNode } from 'react'
import type { GoodsTag, NoticeTagButton } from '~/api/lists/goodsListItem'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { discountOf, type ShownGoods } from './goodsMarks'

interface GoodsTagsProps {
  goods: Pick<ShownGoods, 'discount' | 'tags_v2' | 'tags'>
  /** What a page adds, such as the care that was chosen. */
  first?: ReactNode
  /** Hears which button was pressed in the notice of a tag. */
  onButton?: (button: NoticeTagButton) => void
}

/** What waits for the user must not drop out. */
const waits = ({ button }: GoodsTag) => button.length > 0

/**
 * What there is to say about a goods, in one line and the most telling first: what waits for the user, what the page adds, the bargain.
 * Tags that don't fit drop out, so that rows of a list stay alike.
 */
export const GoodsTags = ({ goods: { tags_v2 = [], tags = [], ...goods }, first, onButton }: GoodsTagsProps) => {
  const discount = discountOf(goods)
  const chips = (shown: (GoodsTag | string)[]) => shown.map((tag, place) => <TagChip key={place} tag={tag} onButton={onButton} />)
  return (
    <p className="flex h-lh flex-wrap gap-x-6 gap-y-12 overflow-clip whitespace-nowrap leading-22 empty:hidden">
      {chips(tags_v2.filter(waits))}
      {first}
      {discount && <Tag tone="good">{discount}</Tag>}
      {chips(tags_v2.length ? tags_v2.filter((tag) => !waits(tag)) : tags)}
    </p>
  )
}
