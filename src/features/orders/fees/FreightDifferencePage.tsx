import { observer } from 'mobx-react-lite'
import { expressGetExpressDiffPriceDetail } from '~/api/orders/owedFees'
import type { LayerProps } from '~/navigation/opener'
import { Notes } from '~/ui/text/Notes'
import type { OrderArgs } from '../openers'
import { openOrderAction } from '../openers'
import { OwedFeesPage } from './OwedFeesPage'

export default observer(function FreightDifferencePage({ order_sn }: LayerProps<OrderArgs>) {
  return (
    <OwedFeesPage
      title="运费补差"
      read={() => expressGetExpressDiffPriceDetail({ order_sn })}
      from={{ page: '运费补差', sn: order_sn }}
      fallbackAction={openOrderAction(order_sn)}
      notice={(count) => (
        <>
          <h2 className="font-medium text-14">当前订单共有{count}笔运费补差</h2>
          <p className="mt-4 text-13 text-slate leading-20">以下情况有可能出现日本国内运费补差，将和国际物流运费一同支付。</p>
          <Notes notes={reasons} className="mt-8" />
        </>
      )}
    />
  )
})

const reasons = [
  '雅虎日拍订单需要在卖家发货后，确定日本国内运费。',
  '有的店铺不提前告知运费，例如通过悦拾购购买时，日本国内运费在商品入库后确定。',
  '卖家实际发货时日本物流公司告知运费价格发生调整。',
  '由于包裹尺寸或者商品种类导致不能正常发货时，仓库拆包和重新打包等特殊服务产生的费用。',
]
