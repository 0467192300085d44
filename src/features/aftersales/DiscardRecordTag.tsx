import { ChevronRight, Images } from 'lucide-react'
import type { Discard, OrderGoods } from '~/api/orders/orderGoods'
import { openImageViewer } from '~/ui/photo/openers'
import { Tag } from '~/ui/text/tags/Tag'
import { openDiscardSummary } from './openers'

const link =
  'relative flex items-center text-12 text-slate before:absolute before:-inset-x-4 before:-inset-y-12 active:opacity-50'

/** Says on a goods of an order how far throwing away a part of it has come. */
export const DiscardRecordTag = ({ discard, line }: { discard: Discard; line: OrderGoods }) => (
  <div className="flex flex-wrap items-center gap-x-12 gap-y-8">
    <Tag>{discard.status_desc}</Tag>
    <button className={link} onClick={() => openDiscardSummary({ discard, line })}>
      查看描述
      <ChevronRight size={14} strokeWidth={1.5} aria-hidden />
    </button>
    {line.result_photos_per_order.length > 0 && (
      <button className={`${link} gap-4`} onClick={() => openImageViewer({ images: line.result_photos_per_order })}>
        <Images size={14} strokeWidth={1.75} aria-hidden />
        查看弃件返图
      </button>
    )}
  </div>
)
