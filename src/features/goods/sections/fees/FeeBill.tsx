import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { timeText } from '~/api/client/chinaTime'
import { parseHexColor } from '~/api/client/color'
import type { GoodsFeeGroup } from '~/api/goods/fees'
import { Bill, BillStage } from '~/ui/layout/facts/Bill'
import { Section } from '~/ui/layout/Section'
import { isFeeOrLegacyGroup } from '../../rules/fees'
import type { GoodsDetailPageState } from '../../state/GoodsDetailPageState'
import type { SectionProps } from '../SectionProps'
import { FeeRow } from './FeeRow'
import { type FeeContext, isPayable } from './feeRows'

interface FeeBillProps {
  groups: GoodsFeeGroup[]
  context: FeeContext
  page: GoodsDetailPageState
}

const priceTime = '价格更新时间'

export const FeeBill = observer(function FeeBill({ groups, context, page }: FeeBillProps) {
  const { goods, fee } = context
  const due = isPayable(goods, fee) ? groups.find(isFeeOrLegacyGroup) : undefined
  return (
    <Section ref={page.sectionRefs.shippingFee} className="overflow-clip">
      <Bill>
        {groups.map((group, index) => (
          <BillStage
            key={index}
            picture={group.title && (isFeeOrLegacyGroup(group) ? bags : box)}
            title={group.title}
            isDue={group === due}
          >
            {group.list
              .filter(({ key }) => !isFeeOrLegacyGroup(group) || key?.text !== priceTime)
              .map((row, line) => (
                <FeeRow key={line} row={row} group={group} context={context} />
              ))}
          </BillStage>
        ))}
      </Bill>
      {groups.some(isFeeOrLegacyGroup) && <PriceNotices goods={goods} page={page} />}
    </Section>
  )
})

const PriceNotices = observer(function PriceNotices({ goods: { mtime, notice }, page }: SectionProps) {
  const [date, time] = timeText(mtime * 1000).split(' ')
  return (
    <>
      {mtime > 0 && (
        <button
          className="flex min-h-44 w-full items-center justify-between gap-12 border-line border-t px-15 text-12 text-slate active:opacity-60"
          onClick={page.loading.refresh}
        >
          <span className="shrink-0">{priceTime}</span>
          <span className="flex flex-wrap items-center justify-end gap-x-4 py-6 tabular-nums">
            <span>{date}</span>
            <span className="flex items-center gap-4">
              {time}
              <RotateCw size={13} className={page.loading.isLoading ? 'animate-spin' : ''} aria-label="更新" />
            </span>
          </span>
        </button>
      )}
      {notice.length > 0 && (
        <div className="flex flex-col gap-4 border-line border-t px-15 py-12 font-medium text-12 leading-18">
          {notice.map(({ text, color }) => (
            <p key={text} style={{ color: parseHexColor(color) }}>
              {text}
            </p>
          ))}
        </div>
      )}
    </>
  )
})
