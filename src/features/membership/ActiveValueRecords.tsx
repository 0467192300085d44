import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { VipActiveValueRecord } from '~/api/rewards/membership'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'

/** The history of the user's active value, which decides their level. */
export const ActiveValueRecords = observer(function ActiveValueRecords({
  records,
}: {
  records: PagedQuery<VipActiveValueRecord>
}) {
  const { items, hasMore, isLoading, failure, loadMore } = records
  if (!items.length && !failure) return null
  return (
    <Section className="px-15 pt-15 pb-4">
      <SectionHeader title="当期活跃值记录" className="mb-4" />
      {items.map((record, index) => (
        <Change key={index} record={record} />
      ))}
      {hasMore && (
        <button
          className="flex h-44 w-full items-center justify-center gap-4 border-line border-t text-13 text-slate active:opacity-60 disabled:opacity-40"
          disabled={isLoading}
          onClick={loadMore}
        >
          {failure ? '加载失败， 点击重试' : '查看全部'}
          {!failure && <ChevronDown size={14} aria-hidden />}
        </button>
      )}
    </Section>
  )
})

const Change = ({ record: { src_desc, active_at, value } }: { record: VipActiveValueRecord }) => (
  <div className="flex min-h-44 items-center gap-8 border-line py-8 text-14 tabular-nums [div+&]:border-t">
    <p className="min-w-0 flex-1">{src_desc}</p>
    <time className="text-12 text-slate">{active_at}</time>
    <b className={`min-w-52 text-right font-digit font-medium ${value < 1 ? 'text-red' : ''}`}>
      {`${value > 0 ? '+' : ''}${value}`}
    </b>
  </div>
)
