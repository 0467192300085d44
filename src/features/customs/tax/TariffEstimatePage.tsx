import { Info } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { filingModes } from '~/api/shipping/codes'
import { usualRouteCode } from '~/api/shipping/knownLines'
import {
  expressGetParcelTaxFeeJp,
  goodsGetGoodsParcelTax,
  type TariffGoods,
  type TariffGroup,
  tariffGoods,
} from '~/api/shipping/tariffs'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { sampleLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { groupDigits } from '~/ui/text/price/amounts'
import type { TariffArgs } from '../openers'
import { TariffNotice } from '../TariffNotice'

async function fetchTariffs({ query }: TariffArgs) {
  if ('pid' in query) return [await goodsGetGoodsParcelTax({ pid: query.pid, filing_mode: query.filing_mode })]
  const { order_sns, express_type, reinforce_type } = query
  return expressGetParcelTaxFeeJp({
    order_sns,
    express_type: express_type || usualRouteCode,
    ...(reinforce_type && { reinforce_type }),
  })
}

const isEstimate = ({ filing_info }: TariffGroup) => filing_info?.estimate || !filing_info?.parcel_tax

export default observer(function TariffEstimatePage({ args }: LayerProps<TariffArgs>) {
  const { query, is_superior_tax, scene } = args
  const tariffs = usePageState(() => new Query(() => fetchTariffs(args), 'pid' in query ? undefined : 'order'))
  const isOpen = !tariffs.value?.every(({ child_goods_list }) => !child_goods_list.some(isEstimate))
  const line = 'pid' in query ? (query.express_type ?? '') : query.express_type || usualRouteCode
  return (
    <Page background="bg-ground">
      <TitleBar title={isOpen ? '关税预估' : '关税明细'} />
      <QueryView query={tariffs} skeleton={<Skeleton count={3} children={<Goods goods={sample} isOpen={false} />} />}>
        {(goods) => (
          <>
            <Section className="empty:hidden">
              <TariffNotice
                line={line}
                isPost={goods[0]?.child_goods_list[0]?.filing_info?.filing_mode === filingModes.post}
                isSplit={goods[0]?.has_child_goods}
                isSuperior={is_superior_tax}
              />
            </Section>
            {goods.map((each, index) => (
              <Goods key={index} goods={each} isOpen={isOpen} scene={scene} />
            ))}
            {!goods.length && <EmptyStateView text="这个包裹没有需要申报的商品" />}
          </>
        )}
      </QueryView>
    </Page>
  )
})

interface PartProps {
  /** Whether some of these amounts may still change. */
  isOpen: boolean
  scene?: UserActionScene
}

const Goods = ({ goods, isOpen, scene }: PartProps & { goods: TariffGoods }) => {
  const { pname, pimg, tags, price_jp, buy_count, child_goods_list, filing_info } = goods
  return (
    <Section className="pb-15">
      <OrderGoodsLineCard
        goods={{ pname, pimg, tags }}
        price={groupDigits(price_jp)}
        count={buy_count || 1}
        className="px-15 pt-15 pb-12"
      />
      {child_goods_list.map((group, index) => (
        <Charges key={index} group={group} isOpen={isOpen} scene={scene} />
      ))}
      {filing_info?.estimate && (
        <div className="px-15 pt-12">
          <Button variant="secondary" className="w-full" onClick={() => openRates(filing_info.parcel_tax)}>
            查看其他商品品类税率表
          </Button>
        </div>
      )}
    </Section>
  )
}

const sample = tariffGoods({
  ...sampleLine,
  child_goods_list: [{ charge_details: ['申报价格', '税率', '关税'].map((title) => ({ title, value: '1280日元' })) }],
})

const openRates = (parcel_tax: string) => openOwnWebPage('/Tools/calculator', { type: 'tax', parcel_tax })

const Charges = ({ group, isOpen, scene }: PartProps & { group: TariffGroup }) => {
  const { tips, filing_info, charge_details } = group
  return (
    <section className="mx-15 not-first:mt-9">
      {filing_info?.estimate && filing_info.estimate_tips_rich && (
        <div className="mb-8 flex gap-6 text-12 text-slate leading-18">
          <Info size={14} className="mt-2 shrink-0" aria-hidden />
          <MarkedText html={filing_info.estimate_tips_rich} />
        </div>
      )}
      <div className={`rounded-12 bg-mist px-12 py-6 ${isOpen ? '[&_span]:text-slate!' : ''}`}>
        {charge_details.map((row, index) => (
          <ChargeFact key={index} row={row} scene={scene} />
        ))}
      </div>
      {tips && <p className="py-8 text-12 text-slate leading-18">{tips}</p>}
    </section>
  )
}
