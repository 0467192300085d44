import type { ReactNode } from 'react'
import type { GoodsTag, NoticeTagButton } from '~/api/lists/goodsListItem'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { discountOf, type ShownGoods } from './goodsMarks'

interface GoodsTagsProps {
  goods: Pick<ShownGoods, 'discount' | 'tags_v2' | 'tags'>
  /** A tag that the page adds, such as the insurance that the user has chosen. */
  first?: ReactNode
  /** Hears which button was pressed in the notice of a tag. */
  onButton?: (button: NoticeTagButton) => void
}

/** Tags with a button wait for the user to do something, so they are always shown. */
const waits = ({ button }: GoodsTag) => button.length > 0

/**
 * The tags of an item in one line, the most telling first: those that wait for the user, the page's own, the discount. Tags that don't fit
 * are left out, so that all rows of a list are equally high.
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
