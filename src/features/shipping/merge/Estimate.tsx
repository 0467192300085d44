import { Ban, CircleCheck, TriangleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type CombineOrderList, mergingReview } from '~/api/orders/merging'
import { Button } from '~/ui/input/Button'
import { Choice } from '~/ui/input/choices/Choice'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Notice } from '~/ui/layout/Notice'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { isPrice, PriceText } from '~/ui/text/price/PriceText'
import { PortGrid } from '../lines/LinePorts'
import { isSelectable, type ShippingRoute, shownRouteOf } from '../lines/routes'
import type { Merging } from './Merging'

interface EstimateProps {
  merging: Merging
  list: CombineOrderList
}

export const Estimate = observer(function Estimate({ merging, list: { express_list, review } }: EstimateProps) {
  const { line, shownRoute, ticked, pricing } = merging
  const strip = useScrollToChosen<HTMLFieldSetElement>(line?.type, express_list.length)
  const isBlocked = review?.status === mergingReview.refused
  const reasons = isBlocked ? [review.reason, review.comment].filter(Boolean).join('，') : ''
  return (
    <Section className="py-15">
      <SectionHeader title="国际运费预计" className="px-15" />
      <fieldset ref={strip} className="relative mt-10 flex min-w-0 gap-8 sideways px-15" aria-label="国际运费预计">
        {express_list.map((each) => {
          const route = shownRouteOf(each, pricing.options.code)
          return (
            <LineTile
              key={each.type}
              line={route}
              isChosen={each === line}
              takesAll={ticked.length ? !isBlocked && isSelectable(route) : undefined}
              onClick={() => merging.chooseLine(each)}
            />
          )
        })}
      </fieldset>
      {line && shownRoute && (
        <div className="px-15 pt-12">
          {(isBlocked || (!isSelectable(line) && line.zh_shipping_fee_jp !== '0')) && (
            <Notice icon={TriangleAlert} className="mb-8">
              <b className="font-medium text-amber">当前所选订单不满足此物流发货条件，费用仅供参考</b>
              <p className="whitespace-pre-line">{reasons || line.msg}</p>
              {line.can_apply_filing && (
                <Button variant="outline" size="small" className="mt-8 bg-white text-ink" onClick={merging.refile}>
                  重新申请同口岸备案
                </Button>
              )}
            </Notice>
          )}
          {line.children.length > 0 && (
            <PortGrid ports={line.children} chosenCode={shownRoute.type} onChoose={merging.choosePort} className="mb-6" />
          )}
          {shownRoute.charge_details.map((row, index) => (
            <ChargeFact key={index} row={row} />
          ))}
          <p className="mt-6 flex justify-between border-line border-t pt-12 leading-20">
            <b className="font-semibold text-14">合计</b>
            <span className="text-right text-14">
              <PriceText isSum amount={shownRoute.zh_shipping_fee_jp || '0'} yuan={shownRoute.zh_shipping_fee} />
            </span>
          </p>
        </div>
      )}
    </Section>
  )
})

interface LineTileProps {
  line: ShippingRoute
  isChosen: boolean
  /** Left out while no order is ticked. */
  takesAll?: boolean
  onClick: () => unknown
}

const LineTile = ({ line: { title, zh_shipping_fee_jp }, isChosen, takesAll, onClick }: LineTileProps) => (
  <Choice chosen={isChosen} onClick={onClick} className="min-w-108 px-12 py-9 text-left leading-18">
    <span className="flex items-center justify-between gap-6 whitespace-nowrap">
      {title}
      {takesAll === true && <CircleCheck size={14} className="shrink-0 text-green" aria-label="可选" />}
      {takesAll === false && <Ban size={14} className="shrink-0 text-ash" aria-label="不可选" />}
    </span>
    {isPrice(zh_shipping_fee_jp) && (
      <span className="mt-2 block">
        <PriceText amount={zh_shipping_fee_jp} size={16} unitSize={12} tone={takesAll ? 'ink' : 'grey'} />
      </span>
    )}
  </Choice>
)
