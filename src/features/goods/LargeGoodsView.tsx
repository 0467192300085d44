import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { showRegionPicker } from '~/ui/input/pickers/openers'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Entry, Panel, Section, SectionHeader } from '~/ui/layout/Section'
import { RetryLine } from '~/ui/state/RetryLine'
import { Notes } from '~/ui/text/Notes'
import { PriceText } from '~/ui/text/price/PriceText'
import { LargeGoodsFreight } from './freight/LargeGoodsFreight'

interface LargeGoodsViewProps {
  /** Missing if the item isn't bought yet. */
  order_sn?: string
  /** Whether the freight is calculated for the user's address. Otherwise, they choose a region. */
  isAddressed?: boolean
  onAnswer: (isWanted: boolean) => unknown
  children: ReactNode
}

export const LargeGoodsView = observer(function LargeGoodsView({
  order_sn,
  isAddressed,
  onAnswer,
  children,
}: LargeGoodsViewProps) {
  const freight = usePageState(() => new LargeGoodsFreight(order_sn))
  return (
    <>
      <Section className="pt-15">
        <header className="px-15">
          <h2 className="font-semibold text-20">大件订单代购确认</h2>
          <p className="mt-4 text-13 text-slate leading-20">该商品为大件商品，代购成功后仅能通过翔澜通大件专线发货。</p>
        </header>
        {children}
      </Section>
      <Section className="overflow-clip">
        <Measures freight={freight} isAddressed={isAddressed} />
        <div
          className={`flex min-h-60 flex-wrap items-center justify-between gap-x-12 bg-butter px-15 py-12 ${freight.isEstimating ? 'opacity-50' : ''}`}
        >
          <h2 className="font-semibold text-16">预估运费</h2>
          {freight.failure ? (
            <RetryLine message={freight.failure} onRetry={freight.retry} className="" />
          ) : (
            <PriceText amount={freight.price} size={24} tone="ink" placeholder="0日元" />
          )}
        </div>
      </Section>
      <Section>
        <Notes notes={notes} />
      </Section>
      <BottomBar className="*:flex-1">
        <Button variant="secondary" size="large" onClick={() => onAnswer(false)}>
          取消下单
        </Button>
        <Button size="large" onClick={() => onAnswer(true)}>
          确认继续下单
        </Button>
      </BottomBar>
    </>
  )
})

const notes = [
  '请计算并参考预估运费后确认是否继续下单代购，确认代购后不可退款。',
  '翔澜通大件专线免费提供入库包裹拍照，订单所选其它入库检查服务将自动取消并退款。',
]

interface MeasuresProps {
  freight: LargeGoodsFreight
  isAddressed?: boolean
}

/** The volume weight can be calculated from the sides. */
const Measures = observer(function Measures({ freight, isAddressed }: MeasuresProps) {
  const [hasSides, setHasSides] = useState(false)
  const { region } = freight
  const chooseRegion = async () => {
    const chosen = await showRegionPicker({ level: 'city', initial: region })
    if (chosen) freight.sendTo(chosen)
  }
  return (
    <div className="flex flex-col gap-12 p-15">
      <div>
        <SectionHeader title="运费预估" />
        <p className="text-12 text-slate">不含清关税费</p>
      </div>
      <div className="flex gap-9">
        <Measure freight={freight} measure="weight" name="请输入实际重量" />
        <Measure freight={freight} measure="volume" name="请输入体积重量" />
      </div>
      <button
        className="tap-margin-10 self-end text-13 text-blue active:opacity-50"
        aria-expanded={hasSides}
        onClick={() => setHasSides(!hasSides)}
      >
        输入尺寸计算体积重量
      </button>
      {hasSides && (
        <div className="flex flex-wrap gap-9">
          <Measure freight={freight} measure="length" name="请输入长" unit="cm" />
          <Measure freight={freight} measure="width" name="请输入宽" unit="cm" />
          <Measure freight={freight} measure="height" name="请输入高" unit="cm" />
        </div>
      )}
      <p className="text-12 text-slate leading-18">
        运费按实际重量和体积重量综合计算，请分别预估两个重量填写。体积重=长x宽x高(cm)/6000
      </p>
      {!isAddressed && (
        <Panel>
          <Entry
            label="收货地区"
            value={region ? [region.province, region.city].map((place) => place?.name ?? '').join(' ') : '请选择收货地区'}
            onClick={chooseRegion}
          />
        </Panel>
      )}
    </div>
  )
})

interface MeasureProps {
  freight: LargeGoodsFreight
  measure: keyof LargeGoodsFreight['measures']
  name: string
  unit?: string
}

const Measure = observer(function Measure({ freight, measure, name, unit = 'kg' }: MeasureProps) {
  return (
    <div className="min-w-[calc(88px*var(--text-scale,1))] flex-1">
      <p className="mb-4 text-12 text-slate">{name}</p>
      <TextField
        ariaLabel={name}
        className="[&_input]:min-w-0!"
        inputMode="decimal"
        value={freight.measures[measure]}
        onChange={(text) => freight.setMeasure(measure, text)}
        end={<span className="text-13 text-slate">{unit}</span>}
      />
    </div>
  )
})
