import { CircleHelp, Copy } from 'lucide-react'
import type { ReactNode } from 'react'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showNotice } from '~/ui/feedback/notice'

interface FactProps {
  label: ReactNode
  value: ReactNode
  help?: string | (() => unknown)
  copyText?: string
  isGood?: boolean
  small?: boolean
  children?: ReactNode
}

export const Fact = ({ label, value, help, copyText, isGood, small, children }: FactProps) => (
  <div className={small ? 'py-1' : 'py-5'}>
    <div
      className={`relative items-baseline gap-x-12 ${small ? 'flex flex-wrap text-13' : `grid text-14 ${isAmount(value) ? 'grid-cols-[1fr_auto]' : 'grid-cols-[fit-content(60%)_minmax(min-content,1fr)]'}`}`}
    >
      <span className={`text-balance text-slate ${small ? 'text-12' : ''}`}>
        {label}
        {help && <HelpButton label={label} help={help} />}
      </span>
      <span
        className={`ml-auto text-balance text-right tabular-nums [&_button]:text-right ${isAmount(value) ? 'whitespace-nowrap' : ''} ${isGood ? 'font-medium text-green' : ''}`}
      >
        {value}
        {copyText && <CopyButton label={label} text={copyText} />}
      </span>
    </div>
    {children}
  </div>
)

/** Whether a value is a number with a unit, which must stay on one line. */
export const isAmount = (value: ReactNode) => typeof value === 'string' && /^约?-?[\d,.]+\p{L}{0,3}$/u.test(value)

const tool = 'ml-4 inline-flex align-[-2px] text-ash active:opacity-50'

export const HelpButton = ({ label, help }: { label: ReactNode; help: NonNullable<FactProps['help']> }) => (
  <button
    className={`tap-margin-12 z-1 ${tool}`}
    aria-label={`${typeof label === 'string' ? label : ''}说明`}
    onClick={() => (typeof help === 'function' ? help() : showNotice(help, { title: '', confirmText: '我知道了' }))}
  >
    <CircleHelp size={13} />
  </button>
)

/** The whole line takes its taps. */
const CopyButton = ({ label, text }: { label: ReactNode; text: string }) => (
  <button
    className={`static tap-margin-15/5 ${tool}`}
    aria-label={`复制${typeof label === 'string' ? label : ''}`}
    onClick={() => void copyTextToClipboard(text)}
  >
    <Copy size={13} />
  </button>
)
