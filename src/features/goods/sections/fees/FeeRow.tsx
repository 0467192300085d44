import { Calculator, PackageSearch } from 'lucide-react'
import type { ReactNode } from 'react'
import type { GoodsFeeGroup, GoodsFeeRow } from '~/api/goods/fees'
import { siteIds } from '~/api/sellers/siteIds'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { Fact, HelpButton, isAmount } from '~/ui/layout/facts/Fact'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { openSimilarFreightEstimatePage, showShippingMethodsCard } from '../../openers'
import { explainFee } from '../../purchase/explanations'
import { followFeeAction, helpOfLabel } from './feeHelp'
import { type FeeContext, isSum, japanShippingMethods, tipsOfRow, valueOfRow } from './feeRows'

interface FeeRowProps {
  row: GoodsFeeRow
  group: GoodsFeeGroup
  context: FeeContext
}

const isFree = (value: string) => /^(免|约?0(日元|人民币))/.test(value)

export function FeeRow({ row, group, context }: FeeRowProps) {
  const label = row.key?.text ?? ''
  if (isSum(row)) return <Sum label={label} value={valueOfRow(row, group, context)} />
  return (
    <Fact
      label={label}
      help={helpOfLabel(row, group, context)}
      value={<FeeValue row={row} group={group} context={context} />}
      isGood={isFree(valueOfRow(row, group, context))}
    >
      <FeeNotes row={row} context={context} />
    </Fact>
  )
}

export const FeeNotes = ({ row, context }: Pick<FeeRowProps, 'row' | 'context'>) => (
  <>
    {row.key?.text === '国际运费' && <FreightTools {...context} />}
    {tipsOfRow(row).map((tip, line) => (
      <Tip key={line} tip={tip} context={context} />
    ))}
  </>
)

const Sum = (row: { label: string; value: string }) => (
  <p className="flex items-baseline justify-between gap-12 py-5 font-semibold text-14 tabular-nums">
    {row.label}
    <span>{row.value}</span>
  </p>
)

export function FeeValue({ row, group, context }: FeeRowProps) {
  const { key, val } = row
  const value = valueOfRow(row, group, context)
  const hasWays = (japanShippingMethods(row, context)?.length ?? 0) > 1
  return (
    <>
      {hasWays ? (
        <button className="text-right static tap-margin-0/5" onClick={() => showShippingMethodsCard({ fee: context.fee })}>
          <span className="text-blue">{value.slice(0, 4)}</span>
          {value.slice(4)}
        </button>
      ) : (
        <MarkedText
          html={value}
          className={`inline text-inherit ${isAmount(value) ? 'whitespace-nowrap' : ''}`}
          scene={context.scene}
        />
      )}
      {val?.dialog_content && <HelpButton label={key?.text} help={() => explainFee(val)} />}
    </>
  )
}

const withoutFreight = [siteIds.own, siteIds.site24]

function FreightTools({ goods, scene }: FeeContext) {
  if (withoutFreight.includes(goods.site_id)) return null
  const calculate = () => openOwnWebPage('/Tools/calculator', { price: goods.final_price_jp })
  return (
    <div className="mt-8 mb-4 flex flex-wrap justify-end gap-8">
      <Tool icon={<Calculator size={14} />} onClick={calculate}>
        运费计算器
      </Tool>
      <Tool icon={<PackageSearch size={14} />} onClick={() => openSimilarFreightEstimatePage({ pid: goods.pid, goods, scene })}>
        运费预估
      </Tool>
    </div>
  )
}

const Tool = ({ icon, onClick, children }: { icon: ReactNode; onClick: () => unknown; children: ReactNode }) => (
  <button
    className="tap-margin-4/8 flex h-28 items-center gap-4 rounded-full bg-ink/6 px-10 text-12 active:opacity-60"
    onClick={() => void onClick()}
  >
    {icon}
    {children}
  </button>
)

const Tip = ({ tip: { key, val }, context }: { tip: GoodsFeeRow; context: FeeContext }) => (
  <div className="flex justify-between gap-12 font-normal text-12 text-slate leading-18">
    <span>
      {key?.text}
      {key?.dialog_content ? (
        <HelpButton label={key.text} help={() => explainFee(key)} />
      ) : (
        key?.action && <HelpButton label={key.text} help={() => followFeeAction(key.action, context)} />
      )}
    </span>
    <span className="text-right">
      {val?.text}
      {val?.dialog_content && <HelpButton label={val.text} help={() => explainFee(val)} />}
    </span>
  </div>
)
