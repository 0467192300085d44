import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { countPieces, goodsWithTags } from '~/api/orders/orderGoods'
import { type FriendPaymentInfo, friendPaymentInfo } from '~/api/payment/friendPayment'
import { foreground } from '~/device/foreground'
import { ChosenAddress } from '~/features/address/ChosenAddress'
import { ClearanceLink } from '~/features/cart/ClearanceLink'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openOrderDetailPage } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { insuranceTag } from '~/ui/goods/insuranceTag'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { QueryView } from '~/ui/state/QueryView'
import { sampleLine } from '~/ui/state/samples'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { PriceText } from '~/ui/text/price/PriceText'
import { DeadlineText } from '~/ui/text/time/CountdownText'
import type { FriendPayArgs } from '../openers'
import { FriendPay } from './FriendPay'

export default observer(function FriendPayPage({ args, close }: LayerProps<FriendPayArgs>) {
  const leave = () => {
    close()
    // After the checkout, the page of the new order opens. Otherwise, the user returns to the last page.
    if (args.source === 'checkout') void openOrderDetailPage({ order_sn: args.order.order_sn, isJustPaid: true })
  }
  const friendPay = usePageState(() => new FriendPay(args, leave, close))
  useAppEvents(friendPay.onOrdersChanged, 'order')
  useEffect(() => foreground.onReturn(friendPay.checkPayment), [friendPay])
  return (
    <Page background="bg-ground">
      <TitleBar title="发起好友帮付" />
      <QueryView query={friendPay.info} sample={sample}>
        {(info) => (
          <>
            <ClearanceLink />
            <Address friendPay={friendPay} />
            <Message friendPay={friendPay} />
            <Order info={info} />
            <Notes html={info.bottom_tips} />
            <BottomBar>
              <div className="min-w-min max-w-full flex-1 whitespace-nowrap [&_wbr]:hidden">
                {info.tips && <p className="whitespace-normal text-12 text-slate leading-16">{info.tips}</p>}
                <PriceText amount={info.pay_amount} unit="元" size={24} tone="ink" />
              </div>
              <Button size="large" onClick={friendPay.send}>
                {info.btn_message || '发起好友帮付'}
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample = friendPaymentInfo({ order_info: { order_goods_list: [sampleLine] }, pay_amount: '617.00' })

const Address = observer(function Address({ friendPay }: { friendPay: FriendPay }) {
  return <ChosenAddress address={friendPay.address} onChange={friendPay.changeAddress} />
})

const Message = observer(function Message({ friendPay: { message, setMessage } }: { friendPay: FriendPay }) {
  return (
    <Section>
      <SectionHeader title="想说的话" />
      <TextField
        className="mt-12"
        multiline
        counter
        ariaLabel="想说的话"
        maxLength={FriendPay.longestMessage}
        value={message}
        onChange={setMessage}
      />
    </Section>
  )
})

const Order = ({ info: { order_info } }: { info: FriendPaymentInfo }) => {
  const { deadline, order_goods_list: goods } = order_info
  const pieces = `共${countPieces(goods)}件商品`
  return (
    <Section className="pt-12">
      <header className="flex items-center justify-between px-15">
        <SectionHeader title="代付订单" />
        <DeadlineText end={deadline} icon always prefix="还剩 " />
      </header>
      <Collapsible items={goods} visibleCount={1} openText={pieces} closeText={pieces}>
        {(line, index) => {
          const taggedGoods = goodsWithTags(line)
          return (
            <OrderGoodsLineCard
              key={index}
              goods={taggedGoods}
              firstTag={insuranceTag(line)}
              price={line.price_jp}
              count={line.buy_count}
              onClick={() =>
                taggedGoods.action ? openActionLink(taggedGoods.action) : openGoodsDetailPage({ pid: taggedGoods.pid })
              }
            />
          )
        }}
      </Collapsible>
    </Section>
  )
}

const Notes = ({ html }: { html: string }) => (
  <div className="px-15 py-18 text-12 text-slate leading-18">
    {html ? (
      <HtmlContentView html={html} />
    ) : (
      <>
        好友帮付说明：
        <br />
        ·好友支付成功后，将通过短信通知您
        <br />
        ·未来如果发生退款，金额将退回到对方的支付账户
        <br />
        ·对方将看到您购买的商品
      </>
    )}
  </div>
)
