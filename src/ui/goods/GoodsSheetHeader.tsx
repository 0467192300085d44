import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { PriceText } from '~/ui/text/price/PriceText'
import { GoodsPhoto } from './GoodsPhoto'
import type { ShownGoods } from './goodsMarks'

interface GoodsSheetHeaderProps {
  hiddenTitle: string
  goods: ShownGoods
  label?: string
  yen?: string
  yuan?: string
  /** Yuan for one yen. */
  rate?: string
  onClose: () => void
  children?: ReactNode
}

export const GoodsSheetHeader = ({ hiddenTitle, goods, label, yen, yuan, rate, onClose, children }: GoodsSheetHeaderProps) => (
  <header className="sticky top-0 z-10 flex low:relative gap-12 rounded-t-12 bg-white p-15">
    <div className="size-84 shrink-0 overflow-hidden rounded-12">
      <GoodsPhoto goods={goods} />
    </div>
    <div className="flex min-w-0 flex-1 flex-col justify-center">
      <h2 className="sr-only">{hiddenTitle}</h2>
      <p className="pr-32">
        <PriceText prefix={label} amount={yen} yuan={yuan} rate={rate} size={24} unitSize={14} />
      </p>
      {children && <div className="mt-6 flex flex-wrap gap-6">{children}</div>}
    </div>
    <button
      className="absolute top-0 right-0 grid h-54 w-50 place-items-center active:opacity-50"
      aria-label="关闭"
      onClick={() => onClose()}
    >
      <X size={20} />
    </button>
  </header>
)
