import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { showRegionPicker } from '~/ui/input/pickers/openers'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Entry, Head, Panel, Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PriceText } from '~/ui/text/price/PriceText'
import type { LargeGoodsFreightArgs } from '../openers'
import { LargeGoodsFreight } from './LargeGoodsFreight'

export default observer(function LargeGoodsFreightPage({ goods, close }: Opened<LargeGoodsFreightArgs, boolean>) {
  const freight = usePageState(() => new LargeGoodsFreight())
  return (
    <Page ground="bg-ground">
      <TitleBar title="大件商品详情" />
      <header className="relative p-15">
        <Art name="assets/goods_detail/unfreeze_top_bcg.png" className="absolute inset-0 size-full" />
        <h2 className="relative font-semibold text-20">大件订单代购确认</h2>
        <p className="relative mt-6 text-13 leading-20">该商品为大件商品，代购成功后仅能通过翔澜通大件专线发货。</p>
      </header>
      <Section className="mt-0!">
        <GoodsRow goods={goods} onClick={null}>
          <PriceText amount={goods.final_price_jp} />
        </GoodsRow>
      </Section>
      <Measures freight={freight} />
      <Section className="bg-butter! p-15">
        <div className={`flex items-baseline justify-between gap-12 ${freight.isEstimating ? 'opacity-50' : ''}`}>
          <h2 className="font-semibold text-16">预估运费</h2>
          <PriceText amount={freight.price} size={24} />
        </div>
      </Section>
      <ol className="list-inside list-decimal p-15 text-12 text-slate leading-18">
        <li>请计算并参考预估运费后确认是否继续下单代购，确认代购后不可退款。</li>
        <li>翔澜通大件专线免费提供入库包裹拍照，订单所选其它入库检查服务将自动取消并退款。</li>
      </ol>
      <BottomBar>
        <Button look="secondary" size="large" className="flex-1" onClick={() => close()}>
          取消下单
        </Button>
        <Button size="large" className="flex-1" onClick={() => close(true)}>
          确认继续下单
        </Button>
      </BottomBar>
    </Page>
  )
})

const Measures = observer(function Measures({ freight }: { freight: LargeGoodsFreight }) {
  const [hasSides, setHasSides] = useState(false)
  const { region } = freight
  const chooseRegion = async () => {
    const chosen = await showRegionPicker({ level: 'city', initial: region })
    if (chosen) freight.sendTo(chosen)
  }
  return (
    <Section className="flex flex-col gap-12 p-15">
      <Head title="运费预估" />
      <p className="-mt-8 text-12 text-slate">不含清关税费</p>
      <div className="flex gap-12">
        <Measure freight={freight} measure="weight" name="请输入实际重量" />
        <Measure freight={freight} measure="volume" name="请输入体积重量" />
      </div>
      <button className="-my-6 self-end py-6 text-13 text-blue" aria-expanded={hasSides} onClick={() => setHasSides(!hasSides)}>
        输入尺寸计算体积重量
      </button>
      {hasSides && (
        <div className="flex gap-12">
          <Measure freight={freight} measure="length" name="请输入长" unit="cm" />
          <Measure freight={freight} measure="width" name="请输入宽" unit="cm" />
          <Measure freight={freight} measure="height" name="请输入高" unit="cm" />
        </div>
      )}
      <p className="text-12 text-slate leading-18">
        运费按实际重量和体积重量综合计算，请分别预估两个重量填写。体积重=长x宽x高(cm)/6000
      </p>
      <Panel>
        <Entry
          label="收货地区"
          value={region ? [region.province, region.city].map((place) => place?.name ?? '').join(' ') : '请选择收货地区'}
          onClick={chooseRegion}
        />
      </Panel>
    </Section>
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
    <div className="min-w-0 flex-1">
      <p className="mb-4 text-12 text-slate">{name}</p>
      <TextField
        name={name}
        className="[&_input]:min-w-0!"
        inputMode="decimal"
        value={freight.measures[measure]}
        onChange={(text) => freight.type(measure, text)}
        end={<span className="text-13 text-slate">{unit}</span>}
      />
    </div>
  )
})
