import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type DiscardableOrder, discardableOrder } from '~/api/aftersales/discard'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { OrderGoodsCard } from '~/features/orders/OrderGoodsCard'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { LongRows } from '~/ui/list/rows/LongRows'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { QueryView } from '~/ui/state/QueryView'
import { sampleStoredLine } from '~/ui/state/samples'
import { Notes } from '~/ui/text/Notes'
import { AlreadySubmitted } from '../alreadyRequested'
import { DiscardCosts } from './DiscardCosts'
import { Discarding } from './Discarding'

export default observer(function DiscardApplyPage({ order_sn, close }: LayerProps<OrderArgs, boolean>) {
  const discarding = usePageState(() => new Discarding(order_sn, close))
  useAutoRefresh(discarding.request, discarding.askPrice)
  return (
    <Page background="bg-ground">
      <TitleBar title="申请弃件" />
      <QueryView query={discarding.orders} fallbackAction={openOrderAction(order_sn)} sample={sample}>
        {(orders) =>
          orders ? (
            <>
              {orders.map((order) => (
                <Section key={order.order_sn} className="py-10">
                  <div className="px-15">
                    <Fact label="订单编号：" value={order.order_sn} />
                  </div>
                  <LongRows
                    rows={order.order_goods_list.map((line) => (
                      <Line key={line.order_goods_id} order={order} line={line} discarding={discarding} />
                    ))}
                  />
                </Section>
              ))}
              <DiscardCosts discarding={discarding} />
              <Section>
                <SectionHeader title="注意：" />
                <Notes notes={notes} className="mt-9 *:last:font-medium *:last:text-red" />
              </Section>
              <Bar discarding={discarding} onCancel={() => close()} />
            </>
          ) : (
            <AlreadySubmitted text="弃件申请已提交" order_sn={order_sn} />
          )
        }
      </QueryView>
    </Page>
  )
})

const sample = [discardableOrder({ order_sn: 'CX00000000', order_goods_list: [sampleStoredLine] })]

const notes = [
  '如仓库实际查看包裹后，目标丢弃物品不存在时，将视为丢弃已完成，后续包裹申报内容不再包括该商品。部分丢弃时可能需要重新备案。',
  '如仓库实际查看包裹后，和弃件描述不符合或目标丢弃物品无法分离时，仓库将退回弃件任务，扣除已产生的操作成本，退款50%',
  '仓库未开始弃件操作前，向客服申请主动取消弃件任务，可全额退款。',
  '其他情况无论是否实际丢弃物品，都不可退款。',
  '弃件完成后，商品无法找回，请特别注意。',
]

interface LineProps {
  order: DiscardableOrder
  line: OrderGoods
  discarding: Discarding
}

const Line = observer(function Line({ order, line, discarding }: LineProps) {
  const application = discarding.draft.applications.get(line.order_goods_id)
  const describe = () => discarding.openForm(order, line)
  return (
    <div className="pb-9">
      <OrderGoodsCard
        line={line}
        order_sn={order.order_sn}
        status={order.order_status}
        start={
          <CheckBox
            checked={!!application}
            onChange={(isTicked) => (isTicked ? describe() : discarding.remove(line))}
            ariaLabel={line.pname}
          />
        }
        onClick={describe}
      />
      <button
        className="mx-15 flex min-h-42 w-[calc(100%-30px)] items-center justify-between gap-6 rounded-12 bg-mist px-12 text-left text-14 active:opacity-60"
        onClick={describe}
      >
        <span data-section={application ? undefined : 'goods'} className={application ? 'font-medium' : 'text-slate'}>
          {application ? (application.isWhole ? '整体丢弃' : '丢弃配件') : '请选择丢弃物'}
        </span>
        <ChevronDown size={18} strokeWidth={1.5} className="-mr-4 text-ash" aria-hidden />
      </button>
    </div>
  )
})

const Bar = observer(function Bar({ discarding, onCancel }: { discarding: Discarding; onCancel: () => void }) {
  return (
    <BottomBar>
      <Button size="large" variant="secondary" onClick={onCancel}>
        取消
      </Button>
      <Button
        size="large"
        className="flex-1"
        issue={!discarding.chosen.length && ['goods', '请选择丢弃物']}
        onClick={discarding.pay}
      >
        支付弃件费用
      </Button>
    </BottomBar>
  )
})
