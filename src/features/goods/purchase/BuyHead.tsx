import type { GoodsModel } from '~/api/goods'
import { GoodsSheetHead } from '~/ui/goods/GoodsSheetHead'
import { isNonZeroNumber } from '~/ui/text/format'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'

/** Heads the sheets in which a goods is bought at its fixed price, or for less. */
export const BuyHead = ({ goods, onClose }: { goods: GoodsModel; onClose: () => void }) => (
  <GoodsSheetHead
    picture={goods.pimg}
    siteId={goods.site_id}
    yen={goods.final_price_jp}
    yuan={goods.final_price_rmb}
    rate={goods.exchange_rate}
    onClose={onClose}
  >
    {isNonZeroNumber(goods.discount) && <Tag tone="good">{goods.discount}折</Tag>}
    {goods.tags_v2.map((tag) => (
      <TagChip key={tag.text} tag={tag} />
    ))}
  </GoodsSheetHead>
)
