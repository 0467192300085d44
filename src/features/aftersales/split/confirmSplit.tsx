import type { SplitDetail } from '~/api/aftersales/split'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { Notes } from '~/ui/text/Notes'
import { groupDigits } from '~/ui/text/price/amounts'

export const confirmSplit = ({ fee_preview }: SplitDetail) =>
  showConfirmDialog({
    title: '请确认是否申请拆单？',
    confirmText: '确认',
    align: 'start',
    content: (
      <>
        <dl className="mt-12 grid grid-cols-2 gap-8 text-center text-ink">
          <Figure label="拆单包裹数量">{fee_preview?.package_count ?? 0}</Figure>
          <Figure label="拆单费用" unit="日元">
            {groupDigits(fee_preview?.fee_jp ?? 0)}
          </Figure>
        </dl>
        <Notes notes={notes} className="mt-12 list-disc! pl-15!" />
      </>
    ),
  })

const notes = [
  '申请拆单任务后，仓库将按您给出的指示拆单，如现实条件无法完成时将取消拆单任务。',
  '拆单后新订单将提供装箱返图（不含详细内物及平铺拍照，非售后凭证；如需核验内物，请另购拍照服务）',
]

const Figure = ({ label, unit, children }: { label: string; unit?: string; children: string | number | undefined }) => (
  <div className="rounded-12 bg-mist px-6 py-9">
    <dt className="text-12 text-slate leading-16">{label}</dt>
    <dd>
      <b className="font-digit font-semibold text-24 leading-30 tabular-nums">{children}</b>
      <wbr />
      {unit && <small className="ml-1 whitespace-nowrap text-13">{unit}</small>}
    </dd>
  </div>
)
