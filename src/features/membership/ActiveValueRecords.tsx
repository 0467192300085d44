import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { VipActiveValueRecord } from '~/api/membership'
import type { Paged } from '~/ui/list/Paged'
import type { VipLevelStyle } from '~/ui/vip/vipLevelStyle'

interface ActiveValueRecordsProps {
  records: Paged<VipActiveValueRecord>
  look: VipLevelStyle
}

/** How the user has come by its active value. */
export const ActiveValueRecords = observer(function ActiveValueRecords({ records, look }: ActiveValueRecordsProps) {
  const { items, hasMore, isLoading, failure, more } = records
  if (!items.length && !failure) return null
  return (
    <section className="bg-white px-15 pt-9 pb-20">
      <h2 className="pb-12 text-center font-semibold text-18" style={{ color: look.title }}>
        当期活跃值记录
      </h2>
      <div className="overflow-hidden rounded-9 px-15" style={{ background: look.recordRow }}>
        {items.map((record, place) => (
          <Change key={place} record={record} />
        ))}
        {hasMore && (
          <button
            className="flex h-48 w-full items-center justify-center gap-3 font-medium text-13 active:opacity-60 disabled:opacity-40"
            style={{ color: look.title }}
            disabled={isLoading}
            onClick={more}
          >
            {failure ? '加载失败， 点击重试' : '查看全部'}
            {!failure && <ChevronDown size={14} aria-hidden />}
          </button>
        )}
      </div>
    </section>
  )
})

const Change = ({ record: { src_desc, active_at, value } }: { record: VipActiveValueRecord }) => (
  <div className="flex items-center justify-between gap-12 border-line py-12 not-last:border-b-[0.5px]">
    <div>
      <p className="font-medium text-15">{src_desc}</p>
      <p className="mt-2 text-12 text-slate tabular-nums">{active_at}</p>
    </div>
    <b className={`font-digit text-15 tabular-nums ${value < 1 ? 'text-red' : ''}`}>{`${value > 0 ? '+' : ''}${value}`}</b>
  </div>
)
