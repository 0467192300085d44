import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { type FilingMode, filingModes } from '~/api/shipping/codes'
import { type FiledGoods, filedGoods } from '~/api/shipping/filing'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Entry, Panel, Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { QueryView } from '~/ui/state/QueryView'
import { sampleLine } from '~/ui/state/samples'
import { yenText } from '~/ui/text/price/amounts'
import { Tag } from '~/ui/text/tags/Tag'
import type { FilingArgs } from '../openers'
import { TariffNotice } from '../TariffNotice'
import { GoodsFiling } from './GoodsFiling'

/** Filing the items of an order makes a cheaper shipping method possible. */
export default observer(function GoodsFilingPage({ args, close }: LayerProps<FilingArgs, boolean>) {
  const filing = usePageState(() => new GoodsFiling(args, close))
  useUnsentInput('advice', filing.advice, filing.restoreAdvice)
  return (
    <Page background="bg-ground">
      <TitleBar title="关税明细" />
      <QueryView query={filing.detail} sample={sample}>
        {({ wait_goods_list, passed_goods_list }) => (
          <>
            <Scroller>
              <Section className="">
                <TariffNotice line={args.express_type} isPost={args.filing_mode !== filingModes.trade} tradeRate="综合税率" />
              </Section>
              <WaitingGoods list={wait_goods_list} filing={filing} mode={args.filing_mode} />
              <PassedGoods list={passed_goods_list} filing={filing} mode={args.filing_mode} />
            </Scroller>
            <BottomBar>
              <Button size="large" variant="secondary" onClick={() => close()}>
                取消
              </Button>
              <Button size="large" className="flex-1" onClick={filing.apply}>
                申请翔澜通备案
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

interface ListProps {
  list: FiledGoods[]
  filing: GoodsFiling
  mode: FilingMode
}

const WaitingGoods = observer(function WaitingGoods({ list, filing, mode }: ListProps) {
  if (!list.length) return null
  return (
    <Section className="overflow-clip pb-3">
      <header className="bg-butter px-15 pt-15 pb-12">
        <h2 className="font-semibold text-16">未完成备案的商品</h2>
        <p className="mt-4 text-pretty text-13 leading-20">
          以下商品尚未完成翔澜通专线备案，当前展示预测关税税率为该商品的多数同类商品的备案通过结果。实际申请备案后有可能审核为其他税率，或无法通过备案，按照海关最终审核结果为准。
        </p>
      </header>
      {list.map((goods) => (
        <Goods key={goods.pid} goods={goods} mode={mode}>
          <Fact small label="当前推测备案品类" value={goods.filing_info?.category || '无推测品类'} />
          <DeclaredName
            name={filing.nameOf(goods)}
            hint={filing.needsName(goods) ? '备案未通过，请填写品名' : '建议品名，可不填写'}
            onClick={() => filing.advise(goods)}
          />
        </Goods>
      ))}
    </Section>
  )
})

const PassedGoods = observer(function PassedGoods({ list, filing, mode }: ListProps) {
  if (!list.length) return null
  return (
    <Section className="pt-15 pb-3">
      <h2 className="px-15 font-semibold text-16">完成备案的商品</h2>
      {list.map((goods) => (
        <Goods key={goods.pid} goods={goods} mode={mode}>
          <Fact small label="申报品名" value={<span className="line-clamp-2">{filing.nameOf(goods)}</span>} />
        </Goods>
      ))}
    </Section>
  )
})

const taxNames: Record<FilingMode, [number: string, rate: string]> = {
  [filingModes.none]: ['行邮税号', '综合税率'],
  [filingModes.post]: ['行邮税号', '行邮税率'],
  [filingModes.trade]: ['HSCODE', '综合税率'],
}

interface GoodsProps {
  goods: FiledGoods
  mode: FilingMode
  /** The item's name for customs. */
  children: ReactNode
}

const Goods = ({ goods, mode, children }: GoodsProps) => {
  const { pid, site_id, pname, pimg, tags, price_jp, buy_count, filing_info: info } = goods
  const preview = { pid, site_id, pname, pimg, tags }
  const [taxNumberName, taxRateName] = taxNames[mode]
  const note = info && info.estimate > 0 && <small className="ml-6 inline-block text-12">根据多数同类商品预测</small>
  return (
    <>
      <OrderGoodsLineCard
        goods={preview}
        onClick={() => openGoodsDetailPage({ pid, site_id, scene: { kind: 'orderDetail' }, preview })}
        price={String(price_jp)}
        count={buy_count}
        className="px-15 pt-15 pb-12"
      />
      {info && (
        <div className="mx-15 mb-15">
          {children}
          <Fact small label="申报件数" value={info.buy_count} />
          <Fact small label="申报价格" value={yenText(info.price_jp || 0)} />
          <Fact
            small
            label={
              <>
                {taxNumberName}
                {note}
              </>
            }
            value={info.parcel_tax || '无推测信息'}
          />
          <Fact
            small
            label={
              <>
                {taxRateName}
                {note}
              </>
            }
            value={percent(info.parcel_tax_rate) || '无推测信息'}
          />
          <p className="mt-6 flex items-baseline justify-between border-line border-t pt-8 font-semibold text-14">
            合计关税
            <span className="tabular-nums">{yenText(info.parcel_tax_fee_jp || 0)}</span>
          </p>
        </div>
      )}
    </>
  )
}

const sampleInfo = { buy_count: '1', price_jp: '12800', parcel_tax: '01010700' }
const sample = {
  wait_goods_list: [filedGoods({ ...sampleLine, filing_info: sampleInfo })],
  passed_goods_list: [],
  sentBack: [],
}

/** The tiny addition makes up for rounding errors, which mustn't cost a whole percent. */
const percent = (rate: number) => rate > 0 && `${Math.floor(rate * 100 + 1e-9)}%`

const DeclaredName = ({ name, hint, onClick }: { name: string; hint: string; onClick: () => unknown }) => (
  <Panel className="my-6 px-12">
    <Entry
      label={
        <span className="flex flex-wrap items-center gap-x-6 text-ink">
          申报品名
          <Tag tone="warning">尚未备案</Tag>
        </span>
      }
      value={<span className={`line-clamp-2 min-w-[6em] text-13 ${name ? 'font-medium' : 'text-slate'}`}>{name || hint}</span>}
      onClick={onClick}
    />
  </Panel>
)
