import { ChevronUp } from 'lucide-react'
import { sendUserActionEvent } from '~/stores/statistics'
import { isNonZeroNumber } from '~/ui/text/format'
import { yenText } from '~/ui/text/price/amounts'
import { Fact } from './Fact'

export interface Fee {
  label: string
  yen: string | number
  /** The user saves this amount, so it is subtracted. */
  isSaved?: boolean
  showsZero?: boolean
}

interface FeeBreakdownProps {
  fees: Fee[]
  /** Yuan for one yen. */
  rate: string
  /** A sentence about what the user pays later. */
  note: string
}

interface FeesButtonProps {
  isOpen: boolean
  onChange: (isOpen: boolean) => void
}

export const FeesButton = ({ isOpen, onChange }: FeesButtonProps) => (
  <button
    className="tap-margin-10 flex shrink-0 items-center gap-2 text-13 text-slate active:opacity-60"
    aria-expanded={isOpen}
    onClick={() => {
      void sendUserActionEvent({ ns: 'cart', mt: 'show_detail' })
      onChange(!isOpen)
    }}
  >
    明细
    <ChevronUp size={14} className={`transition-transform ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
  </button>
)

export const FeeBreakdown = ({ fees, rate, note }: FeeBreakdownProps) => (
  <section aria-label="明细">
    <div className="bg-butter px-15 py-12">
      {fees
        .filter(({ yen, showsZero }) => showsZero || isNonZeroNumber(`${yen}`))
        .map(({ label, yen, isSaved }) => (
          <Fact key={label} label={label} value={`${isSaved ? '-' : ''}${yenText(yen || '-')}`} isGood={isSaved} />
        ))}
      <Fact label="当前汇率" value={`1日元=${rate}人民币`} />
    </div>
    <p className="text-balance bg-mist px-15 py-7 text-center text-12 text-slate leading-18">{note}</p>
  </section>
)
