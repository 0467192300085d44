import { observer } from 'mobx-react-lite'
import type { Order } from '~/api/orders/order'
import { findKnownLine } from '~/api/shipping/knownLines'
import { buildSettings } from '~/device/settings'
import { openWeChatMiniProgram } from '~/features/otherApps/weChat'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { OrderNumber } from '~/ui/text/OrderNumber'
import { presentPicture } from '../detail/ProgressSteps'
import type { OrderArgs } from '../openers'
import { OrderGoodsList } from '../parts/OrderGoodsList'
import { OrderView } from '../parts/OrderView'

export default observer(function OrderTrackingPage({ order_sn }: LayerProps<OrderArgs>) {
  return (
    <Page background="bg-ground">
      <TitleBar title="查看物流" />
      <OrderView order_sn={order_sn}>
        {(order) => (
          <>
            <Carrier order={order} />
            {order.order_goods_list.length > 0 && <OrderGoodsList order={order} />}
            <Track order={order} />
          </>
        )}
      </OrderView>
    </Page>
  )
})

const Carrier = ({ order: { order_sn, express_info, parcel_info } }: { order: Order }) => {
  const { icon, express_name, express_id, status } = express_info ?? {}
  return (
    <Section>
      {(icon || express_name) && (
        <header className="mb-6 flex items-center gap-10">
          <RetryNetworkImage imageUrl={icon} className="size-36 shrink-0 rounded-full bg-mist object-contain p-5" />
          <h2 className="min-w-0 font-semibold text-16">{express_name}</h2>
        </header>
      )}
      <Fact label="订单编号" value={order_sn} />
      <Fact label="物流编号" value={express_id} copyText={express_id} />
      <Fact label="物流状态" value={<b className="font-medium">{status}</b>} />
      {findKnownLine(parcel_info?.express_type)?.isByJapanPost && (
        <Button
          variant="secondary"
          className="mt-9 w-full text-14!"
          onClick={() => openWeChatMiniProgram('/pages/home/home', buildSettings.postProgram)}
        >
          查询日本邮政官网
        </Button>
      )}
    </Section>
  )
}

const Track = ({ order }: { order: Order }) => (
  <Section>
    <header className="flex min-h-24 flex-wrap items-center justify-between gap-x-12">
      <h2 className="font-semibold text-16">订单跟踪</h2>
      <OrderNumber sn={order.order_sn} className="text-13" />
    </header>
    <ol className="mt-12 empty:hidden">
      {order.express_info?.express_list.map(({ info, time }, index) => (
        <li
          key={index}
          aria-current={index === 0 && 'step'}
          className="group relative grid grid-cols-[36px_minmax(0,1fr)] gap-x-10 pb-18 last:pb-0"
        >
          <i className="absolute top-10 -bottom-10 left-17 border-black/20 border-l-2 border-dotted group-last:hidden" />
          {index === 0 ? (
            <img
              src={presentPicture(order) || undefined}
              alt=""
              className="relative -mt-6 size-36 rounded-full bg-white p-5 shadow-soft"
            />
          ) : (
            <i className="relative mx-auto mt-6 size-8 rounded-full bg-rim" />
          )}
          <div>
            <p className="text-14 text-slate leading-20 group-aria-[current=step]:font-medium group-aria-[current=step]:text-ink">
              {info}
            </p>
            <time className="mt-2 block text-12 text-slate leading-20 tabular-nums">{time}</time>
          </div>
        </li>
      ))}
    </ol>
  </Section>
)
