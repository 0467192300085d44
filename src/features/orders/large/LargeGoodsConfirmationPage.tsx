import { orderConfirmLargeGoodsPurchase } from '~/api/orders/operations'
import { LargeGoodsView } from '~/features/goods/LargeGoodsView'
import type { Opened } from '~/navigation/opener'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PriceText } from '~/ui/text/price/PriceText'
import { OrderView } from '../OrderView'
import type { OrderArgs } from '../openers'

/** Asks once an order is paid, and nobody had said that its goods is large. */
export default function LargeGoodsConfirmationPage({ order_sn, close }: Opened<OrderArgs, boolean>) {
  const answer = (isWanted: boolean) =>
    withLoading(async () => {
      await orderConfirmLargeGoodsPurchase({ order_sn, can_purchase: isWanted ? 1 : 2 })
      showToastMessage(isWanted ? '已确认' : '取消成功')
      close(isWanted || undefined)
    })
  return (
    <Page ground="bg-ground">
      <TitleBar title="大件商品详情" />
      <OrderView order_sn={order_sn}>
        {({ order_goods_list, address }) => (
          <LargeGoodsView about={{ order_sn }} isAddressed={Boolean(address)} onAnswer={answer}>
            {order_goods_list.map((line, place) => (
              <GoodsRow key={line.order_goods_id || place} goods={line} onClick={null}>
                <PriceText amount={line.goods_price_jp} />
              </GoodsRow>
            ))}
          </LargeGoodsView>
        )}
      </OrderView>
    </Page>
  )
}
