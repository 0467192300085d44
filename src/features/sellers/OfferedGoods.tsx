import { observer } from 'mobx-react-lite'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsCard, type GoodsCardProps } from '~/ui/goods/GoodsCard'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'

interface OfferedGoodsProps extends Pick<GoodsCardProps, 'isSold'> {
  goods: GoodsListItem
  scene: UserActionScene
}

export const OfferedGoods = observer(function OfferedGoods({ goods, scene, isSold }: OfferedGoodsProps) {
  const name = useNameInChinese(goods.pname)
  return (
    <GoodsLongPressMenu goods={goods} scene={scene}>
      <GoodsCard goods={goods} name={name} lines="one" isSold={isSold} scene={scene} />
    </GoodsLongPressMenu>
  )
})
