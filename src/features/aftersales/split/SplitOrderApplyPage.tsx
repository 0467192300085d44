import { observer } from 'mobx-react-lite'
import { isSplitPaid, type SplitGoodsLine, splitDetail } from '~/api/aftersales/split'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { Stepper } from '~/ui/input/Stepper'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { LongRows } from '~/ui/list/rows/LongRows'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture, sampleLine } from '~/ui/state/samples'
import { AlreadySplit } from './AlreadySplit'
import { NextPackage, remainingOf } from './NextPackage'
import { Splitting } from './Splitting'

export default observer(function SplitOrderApplyPage({ order_sn, close }: LayerProps<OrderArgs>) {
  const splitting = usePageState(() => new Splitting(order_sn, close))
  return (
    <Page background="bg-ground">
      <TitleBar title="拆单申请" />
      <QueryView query={splitting.next} fallbackAction={openOrderAction(order_sn)} sample={sample}>
        {(next) =>
          isSplitPaid(next.detail) ? <AlreadySplit order_sn={order_sn} /> : <RemainingGoods next={next} splitting={splitting} />
        }
      </QueryView>
    </Page>
  )
})

const sample = new NextPackage(splitDetail({ remaining_goods: [{ ...sampleLine, pimgs: [blankPicture] }], bound_packages: [] }))

interface RemainingGoodsProps {
  next: NextPackage
  splitting: Splitting
}

const RemainingGoods = observer(function RemainingGoods({ next, splitting }: RemainingGoodsProps) {
  return (
    <>
      {next.detail.remaining_goods.length ? (
        <Section className="py-3">
          <LongRows
            rows={next.detail.remaining_goods.map((line) => <Line key={line.order_goods_id} line={line} next={next} />)}
          />
        </Section>
      ) : (
        <EmptyStateView
          picture="error_empty_order"
          text="全部商品已分配到新的包裹"
          hint="请提交拆单申请"
          action={{ text: '查看包裹申请拆单', act: splitting.openPackages }}
        />
      )}
      <Bar next={next} splitting={splitting} />
    </>
  )
})

const Line = observer(function Line({ line, next }: { line: SplitGoodsLine; next: NextPackage }) {
  const { pimgs, pname, site_id, tags_v2, price_jp, total_count } = line
  const { ticks } = next
  const isOne = (total_count ?? 1) <= 1
  return (
    <OrderGoodsLineCard
      goods={{ pname, pimg: pimgs[0], site_id, tags_v2 }}
      price={`${price_jp}`}
      count={
        isOne ? (
          1
        ) : (
          <span className="ml-auto">
            <Stepper value={next.countOf(line)} max={remainingOf(line)} onChange={(count) => next.setCount(line, count)} />
          </span>
        )
      }
      start={<TickBox ticks={ticks} items={[line]} ariaLabel={pname} />}
      onClick={() => ticks.tick([line], !ticks.isTicked(line))}
    >
      {!isOne && <p className="text-12 text-slate">剩余 x{remainingOf(line)}</p>}
    </OrderGoodsLineCard>
  )
})

const Bar = observer(function Bar({ next, splitting }: RemainingGoodsProps) {
  const { summary } = next.detail
  const packages = summary?.package_count ?? 0
  return (
    <BottomBar className="[&>button]:flex-1 [&>button]:px-9!">
      {/* The notice waits for the user if there are packages for which they haven't paid. */}
      <Notice tone={packages ? 'task' : 'plain'} inBar className="py-4! text-13!">
        <div className="flex flex-wrap items-center justify-between gap-x-12 tabular-nums">
          剩余数量：{summary?.remaining_total ?? 0}
          <TextButton hasArrow className="min-h-32 font-medium text-ink" onClick={splitting.openPackages}>
            已拆分包裹数量：{packages}
            {packages > 0 && '，去申请'}
          </TextButton>
        </div>
      </Notice>
      <Button size="large" variant="secondary" issue={next.goods.length !== 1} onClick={() => splitting.splitOne(next)}>
        单商品拆分
      </Button>
      <Button size="large" issue={!next.goods.length} onClick={() => splitting.bind(next)}>
        绑定为新包裹
      </Button>
    </BottomBar>
  )
})
