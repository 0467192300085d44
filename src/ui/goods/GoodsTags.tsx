import type { ReactNode } from 'react'
import type { GoodsTag, NoticeTagButton } from '~/api/lists/goodsListItem'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { discountOf, type ShownGoods } from './goodsMarks'

interface GoodsTagsProps {
  goods: Pick<ShownGoods, 'discount' | 'tags_v2' | 'tags'>
  first?: ReactNode
  onButton?: (button: NoticeTagButton) => void
}

/** Tags with a button need an action from the user, so they are always visible. */
const needsAction = ({ button }: GoodsTag) => button.length > 0

/**
 * An item's tags in one line: first those that need an action, then `first`, the discount and all others. Tags that don't fit are
 * left out, so that all rows of a list are equally high.
 */
export const GoodsTags = ({ goods: { tags_v2 = [], tags = [], ...goods }, first, onButton }: GoodsTagsProps) => {
  const discount = discountOf(goods)
  const chips = (shown: (GoodsTag | string)[]) => shown.map((tag, index) => <TagChip key={index} tag={tag} onButton={onButton} />)
  return (
    <p className="flex h-lh flex-wrap gap-x-6 gap-y-12 overflow-clip whitespace-nowrap leading-22 empty:hidden">
      {chips(tags_v2.filter(needsAction))}
      {first}
      {discount && <Tag tone="good">{discount}</Tag>}
      {chips(tags_v2.length ? tags_v2.filter((tag) => !needsAction(tag)) : tags)}
    </p>
  )
}
