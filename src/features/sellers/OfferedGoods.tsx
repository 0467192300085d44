import { observer } from 'mobx-react-lite'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { searchSettings } from '~/stores/search/searchSettings'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'

/** A goods on the page of who sells it. */
export const OfferedGoods = observer(function OfferedGoods({ goods, scene }: { goods: GoodsListItem; scene: UserActionScene }) {
  const name = useNameInChinese(goods.pname, searchSettings.translatesNames)
  return (
    <GoodsLongPressMenu goods={goods} scene={scene}>
      <GoodsCard
        goods={goods}
        name={name}
        lines={goods.auction ? 'auctionInOne' : 'one'}
        isSold={goods.status === 1}
        scene={scene}
        hidesRisky
      />
    </GoodsLongPressMenu>
  )
})
