import { observer } from 'mobx-react-lite'
import type { GoodsShippingFee } from '~/api/goods/fees'
import type { LayerProps } from '~/navigation/opener'
import { PopupCard } from '~/ui/feedback/popups/PopupCard'
import { GridTable } from '~/ui/text/GridTable'
import { yenText } from '~/ui/text/price/amounts'

export default observer(function ShippingMethodsCard({ fee, close }: LayerProps<{ fee?: GoodsShippingFee }>) {
  const methods = fee?.methods?.org_list ?? []
  return (
    <PopupCard onClose={close} className="px-15 pt-15 pb-18 text-13 leading-20">
      <p className="mb-15">由于卖家可变更物流方式，以实际发货物流为准 将在包裹到达东京仓库后，和国际运费一同支付。</p>
      <GridTable
        rows={[['物流方式', '价格'], ...methods.map(({ name, price }) => [name, price ? yenText(price) : '暂无价格'])]}
      />
    </PopupCard>
  )
})
