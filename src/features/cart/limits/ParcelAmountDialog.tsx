import { observer } from 'mobx-react-lite'
import type { CrowdedShop } from '~/api/checkout/cart'
import type { LayerProps } from '~/navigation/opener'
import { yuanText } from '~/ui/text/price/amounts'
import { LimitDialog } from './LimitDialog'
import { ShopLine } from './ShopLine'

export default observer(function ParcelAmountDialog({ shops, close }: LayerProps<{ shops: CrowdedShop[] }, boolean>) {
  return (
    <LimitDialog
      title="单包裹金额超过2000元"
      reason="根据中国海关相关规定，个人寄自日本的包裹不可超过2000元人民币（按照商品费用+日本国内运费+手续费等附加费用计算）"
      shops={shops.map((shop) => (
        <ShopLine key={shop.site_id + shop.shop_name} {...shop}>
          合计{yuanText(shop.shop_price_sum)}
        </ShopLine>
      ))}
      onAnswer={close}
    >
      <p className="text-12 text-red leading-18">*以上店铺中多件商品合计结算金额超过2000元（预售商品单独发货）</p>
      <p>完成支付后，澄岫市集将按照符合海关规则的合理方式，分多个订单处理您的商品，请在订单列表中查看详细拆分结果。</p>
    </LimitDialog>
  )
})
