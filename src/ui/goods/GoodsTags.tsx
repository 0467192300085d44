import type { ReactNode } from 'react'
import type { GoodsTag, NoticeTagButton } from '~/api/lists/goodsListItem'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { discountOf, type ShownGoods } from './goodsMarks'

interface GoodsTagsProps {
  goods: Pick<ShownGoods, 'discount' | 'tags_v2' | 'tags'>
  first?: ReactNode
  /** Shows all tags, in several lines if necessary. */
  wraps?: boolean
  onButton?: (button: NoticeTagButton) => void
}

/** Tags with a button need an action from the user, so they are always visible. */
const needsAction = ({ button }: GoodsTag) => button.length > 0

/**
 * An item's tags in one line: first those that need an action, then `first`, the discount and all others. Tags that don't fit are
 * left out, so that all rows of a list are equally high.
 */
export const GoodsTags = ({ goods: { tags_v2 = [], tags = [], ...goods }, first, wraps, onButton }: GoodsTagsProps) => {
  const discount = discountOf(goods)
  const chips = (list: (GoodsTag | string)[]) => list.map((tag, index) => <TagChip key={index} tag={tag} onButton={onButton} />)
  return (
    <p
      className={`flex flex-wrap gap-x-6 overflow-clip whitespace-nowrap leading-22 empty:hidden ${wraps ? 'gap-y-2' : 'h-lh gap-y-12'}`}
    >
      {chips(tags_v2.filter(needsAction))}
      {first}
      {discount && <Tag tone="good">{discount}</Tag>}
      {chips(tags_v2.length ? tags_v2.filter((tag) => !needsAction(tag)) : tags)}
    </p>
  )
}
