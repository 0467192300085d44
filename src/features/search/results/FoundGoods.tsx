import { observer } from 'mobx-react-lite'
import type { SearchResultItem } from '~/api/search/goods'
import { searchSettings } from '~/stores/search/searchSettings'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import type { PriceLines } from '~/ui/goods/GoodsPrices'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { openFoundGoods } from './openFoundGoods'

interface FoundGoodsProps {
  goods: SearchResultItem
  /** Whose results these are: those of a site, or of `all`. */
  siteId: string
  /** Where similar goods are looked for, if not there. */
  place?: string
  /** Has the picture judged, and blurs it when it is risky. A search by a picture shows what it finds as it is. */
  hidesRisky?: boolean
  /** What a tap does, if not just open the goods. */
  onOpen?: () => unknown
}

/** Only among goods of their own kind do these sites show more than one price. */
const priceLines: Record<string, PriceLines> = { 1: 'newAndUsed', 13: 'auction' }

export const FoundGoods = observer(function FoundGoods(props: FoundGoodsProps) {
  const { goods, siteId, place = siteId, hidesRisky = true, onOpen } = props
  const name = useNameInChinese(goods.pname, searchSettings.translatesNames)
  const open = () => (onOpen ? onOpen() : openFoundGoods(goods))
  if (goods.type === 'ad')
    return (
      <button className="relative overflow-hidden rounded-12 shadow-soft active:opacity-80" aria-label="广告" onClick={open}>
        {/* As high as the cards beside it, or about so where there are none. */}
        <span className="block aspect-2/3" />
        <RetryNetworkImage imageUrl={goods.pimg} siteKey={goods.site_id} className="absolute inset-0 size-full object-cover" />
      </button>
    )
  return (
    <GoodsLongPressMenu goods={goods} searchedSite={place}>
      <GoodsCard goods={goods} name={name} lines={priceLines[siteId] ?? 'one'} hidesRisky={hidesRisky} showsSite onClick={open} />
    </GoodsLongPressMenu>
  )
})
