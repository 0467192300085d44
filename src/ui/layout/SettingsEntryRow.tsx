import { ChevronRight } from 'lucide-react'
import { rowLine } from './Rows'

interface SettingsEntryRowProps {
  title: string
  subtitle?: string
  onClick: () => void
  /** Makes the subtitle a link of its own, such as to the terms behind the setting. */
  onSubtitleClick?: () => void
  /** Whether the phone allows it. Left out, nothing is said about that. */
  state?: boolean
}

/** A setting that is changed elsewhere. The row is one button; a linked subtitle is another that lies on it. */
export const SettingsEntryRow = ({ title, subtitle, onClick, onSubtitleClick, state }: SettingsEntryRowProps) => (
  <div className={`flex min-h-72 items-center gap-4 px-15 py-12 transition-colors has-[>button:active]:bg-fog ${rowLine}`}>
    <div className="min-w-0 flex-1 pr-10">
      <p className="text-15">{title}</p>
      {subtitle && !onSubtitleClick && <p className="mt-4 text-13 text-ash">{subtitle}</p>}
      {subtitle && onSubtitleClick && (
        <button
          className="relative z-1 -mb-8 flex items-center py-8 text-left text-13 text-blue active:opacity-50"
          onClick={() => onSubtitleClick()}
        >
          {subtitle}
          <ChevronRight className="shrink-0" size={14} aria-hidden />
        </button>
      )}
    </div>
    {state !== undefined && <span className="shrink-0 text-15 text-ash">{state ? '已开启' : '去设置'}</span>}
    <button className="-mr-4 text-ash after:absolute after:inset-0" aria-label={title} onClick={() => onClick()}>
      <ChevronRight size={18} strokeWidth={1.5} aria-hidden />
    </button>
  </div>
)
