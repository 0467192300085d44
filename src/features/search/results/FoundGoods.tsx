import { observer } from 'mobx-react-lite'
import type { SearchResultItem } from '~/api/search/goods'
import { siteIds } from '~/api/sellers/siteIds'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import type { PriceLines } from '~/ui/goods/GoodsPrices'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { openFoundGoods } from './openFoundGoods'

interface FoundGoodsProps {
  goods: SearchResultItem
  /** The site whose results these are, or `all`. */
  siteId: string
  /** The site where similar goods are searched for, if it isn't `siteId`. */
  scope?: string
  /** Results of a search by a picture show all pictures as they are. */
  showsRisky?: boolean
  /** The effect of a tap, if it does more than open the item. */
  onOpen?: () => unknown
}

/** On these sites, goods have more than one price. All of them show only if the results come from a single site. */
const priceLines: Record<string, PriceLines> = {
  [siteIds.surugaya]: 'newAndUsed',
  [siteIds.yahooAuctions]: 'auction',
}

export const FoundGoods = observer(function FoundGoods(props: FoundGoodsProps) {
  const { goods, siteId, scope = siteId, showsRisky, onOpen } = props
  const name = useNameInChinese(goods.pname)
  const open = () => (onOpen ? onOpen() : openFoundGoods(goods))
  if (goods.type === 'ad')
    return (
      <button
        className="relative overflow-hidden rounded-12 shadow-soft active:opacity-80"
        aria-label={`广告，${pictureLabel({ name: goods.pname, action: goods.action })}`}
        onClick={open}
      >
        {/* An advert is as high as the cards beside it. Without such cards, this gives it about their height. */}
        <span className="block aspect-2/3" />
        <RetryNetworkImage imageUrl={goods.pimg} siteKey={goods.site_id} className="absolute inset-0 size-full object-cover" />
      </button>
    )
  return (
    <GoodsLongPressMenu goods={goods} searchedSite={scope}>
      <GoodsCard goods={goods} name={name} lines={priceLines[siteId] ?? 'one'} showsRisky={showsRisky} showsSite onClick={open} />
    </GoodsLongPressMenu>
  )
})
