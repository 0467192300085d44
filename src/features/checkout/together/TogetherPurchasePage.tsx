import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CheckoutPreview, TogetherFees } from '~/api/checkout/checkout'
import { countPieces, type OrderGoodsLine } from '~/api/orders/orderGoods'
import type { LayerProps } from '~/navigation/opener'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Notes } from '~/ui/text/Notes'
import { yenText } from '~/ui/text/price/amounts'

export default observer(function TogetherPurchasePage({ preview, close }: LayerProps<{ preview: CheckoutPreview }, boolean>) {
  const { detail, shop_list, goods_list } = preview
  const [byDefault, setByDefault] = useState(togetherPurchase.value)
  const answer = (isWanted: boolean) => {
    togetherPurchase.set(isWanted && byDefault)
    close(isWanted)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="集中代购" />
      {detail.together_detail && <Fees fees={detail.together_detail} />}
      <Goods
        shop={shop_list.length < 2 ? shop_list[0]?.name : ''}
        goods={goods_list.filter(({ goods }) => goods?.purchase_together)}
      />
      <Rules />
      <BottomBar>
        <p className="flex w-full items-center justify-between text-14">
          <span>
            {detail.together_detail && (
              <>
                可节省：<b className="font-semibold text-green">{yenText(detail.together_detail.together_diff_fee_jp)}</b>
              </>
            )}
          </span>
          <CheckBox checked={byDefault} onChange={setByDefault}>
            默认开启
          </CheckBox>
        </p>
        <Button variant="secondary" className="flex-1" onClick={() => answer(false)}>
          关闭集中代购
        </Button>
        <Button className="flex-1" onClick={() => answer(true)}>
          开启集中代购
        </Button>
      </BottomBar>
    </Page>
  )
})

const Fees = ({ fees }: { fees: TogetherFees }) => (
  <Section>
    <SectionHeader title={`订单共含有${fees.together_cnt ?? ''}件商品可开启集中代购模式`} className="mb-6" />
    <Fact label="原日本国内运费" value={yenText(fees.org_shipping_fee_jp)} />
    <Fact label="原日本通贩手续费" value={yenText(fees.org_trafficker_fee_jp)} />
    <Fact label="集中代购日本通贩手续费" value={yenText(fees.together_trafficker_fee_jp)} />
    {fees.together_shipping_diff_fee_jp > 0 && (
      <Fact label="活动优惠" value={`-${yenText(fees.together_shipping_diff_fee_jp)}`} isGood />
    )}
    <Fact label="集中代购日本国内运费" value={yenText(fees.together_shipping_fee_jp)} />
    <Fact label="共节省运费" value={`-${yenText(fees.together_diff_fee_jp)}`} isGood />
    <Fact label="集中代购拼单单数" value={`${fees.together_order_cnt ?? ''}单`} />
  </Section>
)

const Goods = ({ shop, goods }: { shop?: string; goods: OrderGoodsLine[] }) => {
  const all = `共${countPieces(goods)}件商品`
  const expansion = useState(false)
  return (
    <Section className="pt-12">
      {shop && <SectionHeader title={shop} className="px-15" />}
      <Collapsible items={goods} visibleCount={2} openText={all} closeText={all}>
        {({ id, pid, pname, goods, buy_count }) => (
          <OrderGoodsLineCard
            key={id + pid}
            goods={goods}
            sharedExpansion={expansion}
            name={pname}
            price={goods?.goods_price_jp}
            count={buy_count}
            onClick={null}
          />
        )}
      </Collapsible>
    </Section>
  )
}

const rules = [
  '开启集中代购后，以上商品将和其他买家的同类商品订单合并为同一批次代购，拼单成功不可申请退款',
  '由于需要等待其他买家订单，代购时间比正常代购接单时间延长10天，超出时将以当前已累计订单提交代购。提前拼单成功时将立即提交代购。',
  'Animate站点拼单代购成功后发货时间可能延长最多30天',
  'Animate站点仅现货商品可支持集中代购，同站点每单不超过3件商品，超过时按3件1单拆单。部分特殊商品不受此限制。',
  '骏河屋站点仅二手商品可支持集中代购。',
  '参与集中代购的商品，不可使用开箱拍照服务。',
  '参与集中代购的商品，不可使用机器人代购服务',
]

const Rules = () => (
  <Section>
    <SectionHeader title="集中代购说明" />
    <Notes notes={rules} className="mt-9" />
  </Section>
)
