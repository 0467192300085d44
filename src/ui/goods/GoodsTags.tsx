import { type GoodsTag, goodsTag, type NoticeTagButton } from '~/api/lists/goodsListItem'
import { TagChip } from '~/ui/text/tags/TagChip'
import { discountOf, type ShownGoods } from './goodsMarks'

/** For words that come without colours of their own. */
const calmTag = (text: string) => goodsTag({ text, fg_color: '#191919', bg_color: '#f5f5f5' })
const discountTag = (text: string) => goodsTag({ text, fg_color: '#ea4141', bg_color: '#ffffff', border_color: '#ea4141' })

interface GoodsTagsProps {
  goods: Pick<ShownGoods, 'discount' | 'tags_v2' | 'tags'>
  /** What an order adds, such as the care that was chosen. */
  first?: GoodsTag
  /** Hears which button was pressed in the notice of a tag. */
  onButton?: (button: NoticeTagButton) => void
}

/** What there is to say about a goods, in one line and the bargain first. Tags that don't fit drop out, so that rows of a list stay alike. */
export const GoodsTags = ({ goods, first, onButton }: GoodsTagsProps) => {
  const { tags_v2 = [], tags = [] } = goods
  const discount = discountOf(goods)
  // What waits for the user must not drop out.
  const [waiting, told] = [true, false].map((waits) => tags_v2.filter(({ button }) => button.length > 0 === waits))
  const ownTags = tags_v2.length ? told : tags.map(calmTag)
  const all = [...(waiting ?? []), first, discount && discountTag(discount), ...(ownTags ?? [])]
  return (
    <p className="flex h-[calc(22px*var(--text-scale,1))] flex-wrap gap-6 overflow-clip empty:hidden">
      {all.map((tag, place) => tag && <TagChip key={place} tag={tag} onButton={onButton} />)}
    </p>
  )
}
