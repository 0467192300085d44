import { observer } from 'mobx-react-lite'
import type { SearchResultItem } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import { searchSettings } from '~/stores/search/searchSettings'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsLongPressMenu } from '~/ui/goods/GoodsLongPressMenu'
import type { PriceLines } from '~/ui/goods/GoodsPrices'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { SearchResults } from '../session/SearchResults'

interface FoundGoodsProps {
  goods: SearchResultItem
  /** Whose results these are. */
  siteId: string
  results?: SearchResults
}

/** Only among goods of their own kind do these sites show more than one price. */
const priceLines: Record<string, PriceLines> = { 1: 'newAndUsed', 13: 'auction' }

export const FoundGoods = observer(function FoundGoods({ goods, siteId, results }: FoundGoodsProps) {
  const scene = results?.query.scene
  const name = useNameInChinese(goods.pname, searchSettings.translatesNames)
  const open = () => {
    results?.report('goods', goods.pid)
    const link = goods.jump_rel_shop_action || goods.action || `vo://mall/goods_detail?pid=${goods.pid}`
    void openActionLink(link, { scene, extra: goods })
  }
  if (goods.type === 'ad')
    return (
      <button className="overflow-hidden rounded-9 active:opacity-80" aria-label="广告" onClick={open}>
        <RetryNetworkImage imageUrl={goods.pimg} siteKey={goods.site_id} className="size-full object-cover" />
      </button>
    )
  return (
    <GoodsLongPressMenu goods={goods} scene={scene}>
      <GoodsCard
        goods={goods}
        name={name}
        lines={priceLines[siteId] ?? 'one'}
        scene={scene}
        hidesRisky
        showsSite
        onClick={open}
      />
    </GoodsLongPressMenu>
  )
})
