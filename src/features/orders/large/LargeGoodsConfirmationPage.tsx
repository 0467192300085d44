import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { largeAnswers, orderConfirmLargeGoodsPurchase } from '~/api/orders/operations'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { goodsWithTags } from '~/api/orders/orderGoods'
import { LargeGoodsView } from '~/features/goods/LargeGoodsView'
import type { LayerProps } from '~/navigation/opener'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import { insuranceTag } from '~/ui/goods/insuranceTag'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { PriceText } from '~/ui/text/price/PriceText'
import type { OrderArgs } from '../openers'
import { openOrderAction } from '../openers'
import { sendOperation } from '../orderActions'
import { OrderView } from '../parts/OrderView'

/** The item turned out to be large after the user paid for it. */
export default observer(function LargeGoodsConfirmationPage({ order_sn, close }: LayerProps<OrderArgs, boolean>) {
  const [isSending, setIsSending] = useState(false)
  const answer = async (isWanted: boolean) => {
    setIsSending(true)
    const confirm = () =>
      orderConfirmLargeGoodsPurchase({ order_sn, can_purchase: isWanted ? largeAnswers.buy : largeAnswers.cancel })
    if (await sendOperation({ order_sn }, confirm, { done: isWanted ? '已确认' : '取消成功' })) close(isWanted || undefined)
    else setIsSending(false)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="大件商品详情" />
      <OrderView order_sn={order_sn}>
        {({ order_goods_list, address, large_confirm_purchase }) =>
          // The question may be over because its time has run out, or because the user has answered it in another window.
          large_confirm_purchase || isSending ? (
            <LargeGoodsView order_sn={order_sn} isAddressed={Boolean(address)} onAnswer={answer}>
              {order_goods_list.map((line, index) => (
                <LargeGoods key={line.order_goods_id || index} line={line} />
              ))}
            </LargeGoodsView>
          ) : (
            <EmptyStateView text="该订单无需确认" action={openOrderAction(order_sn)} />
          )
        }
      </OrderView>
    </Page>
  )
})

/** The item's services aren't shown, since most are cancelled and refunded once the user confirms the purchase. */
const LargeGoods = ({ line }: { line: OrderGoods }) => {
  const goods = goodsWithTags(line)
  return (
    <GoodsRow goods={goods} onClick={null}>
      <GoodsTags goods={goods} first={insuranceTag(line)} />
      <PriceText amount={line.goods_price_jp} />
    </GoodsRow>
  )
}
