import type { GoodsModel } from '~/api/goods'
import type { GoodsTag } from '~/api/lists/goodsListItem'
import { GoodsSheetHeader } from '~/ui/goods/GoodsSheetHeader'
import { isNonZeroNumber } from '~/ui/text/format'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'

interface BuyHeaderProps {
  name: string
  goods: GoodsModel
  tags?: (GoodsTag | string)[]
  onClose: () => void
}

export const BuyHeader = ({ name, goods, tags = goods.tags_v2, onClose }: BuyHeaderProps) => (
  <GoodsSheetHeader
    hiddenTitle={name}
    goods={goods}
    yen={goods.final_price_jp}
    yuan={goods.final_price_rmb}
    rate={goods.exchange_rate}
    onClose={onClose}
  >
    {isNonZeroNumber(goods.discount) && <Tag tone="good">{goods.discount}折</Tag>}
    {tags.map((tag) => (
      <TagChip key={typeof tag === 'string' ? tag : tag.text} tag={tag} />
    ))}
  </GoodsSheetHeader>
)
