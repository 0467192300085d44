import { Copy } from 'lucide-react'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'

interface OrderNumberProps {
  sn: string
  className?: string
}

export const OrderNumber = ({ sn, className = 'text-12' }: OrderNumberProps) =>
  sn && (
    <button
      className={`tap-margin-10/12 z-1 flex shrink-0 items-center gap-4 text-slate tabular-nums active:opacity-50 ${className}`}
      aria-label={`复制订单号${sn}`}
      onClick={() => void copyTextToClipboard(sn)}
    >
      {sn}
      <Copy size={13} className="text-ash" aria-hidden />
    </button>
  )
