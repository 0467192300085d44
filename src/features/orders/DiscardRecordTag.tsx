import { Images } from 'lucide-react'
import type { Discard, OrderGoods } from '~/api/orders/orderGoods'
import { showDiscardSummarySheet } from '~/features/aftersales/openers'
import { TextButton } from '~/ui/input/TextButton'
import { openImageViewer } from '~/ui/photo/openers'
import { Tag } from '~/ui/text/tags/Tag'

export const DiscardRecordTag = ({ discard, line }: { discard: Discard; line: OrderGoods }) => (
  <div className="flex flex-wrap items-center gap-x-12 gap-y-8">
    <Tag>{discard.status_desc}</Tag>
    <TextButton hasArrow className="text-12 text-slate" onClick={() => showDiscardSummarySheet({ discard, line })}>
      查看描述
    </TextButton>
    {line.result_photos_per_order.length > 0 && (
      <TextButton className="gap-4 text-12 text-slate" onClick={() => openImageViewer({ images: line.result_photos_per_order })}>
        <Images size={14} strokeWidth={1.75} aria-hidden />
        查看弃件返图
      </TextButton>
    )}
  </div>
)
