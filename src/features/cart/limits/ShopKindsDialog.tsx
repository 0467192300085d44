import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { LimitDialog } from './LimitDialog'
import { ShopLine } from './ShopLine'

export interface ShopKinds {
  site_id: string
  shop_name: string
  kinds: number
}

const reason = `翔澜通专线仅支持含20种商品以下的包裹

您购物车中以下店铺商品种类超过20种（不含预售商品，预售单独发货）
将无法使用翔澜通专线配送`

export default observer(function ShopKindsDialog({ kinds, args, close }: LayerProps<ShopKinds, boolean>) {
  return (
    <LimitDialog
      title="单个店铺购买商品超20种"
      reason={reason}
      shops={<ShopLine {...args}>商品种类：{kinds}</ShopLine>}
      onAnswer={close}
    />
  )
})
