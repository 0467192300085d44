import { ChevronRight } from 'lucide-react'
import { Row } from './Rows'

interface SettingsEntryRowProps {
  title: string
  subtitle?: string
  onClick: () => void
  /** Makes the subtitle a link of its own, such as to the terms behind the setting. */
  onSubtitleClick?: () => void
  /** Whether the phone allows it. Left out, nothing is said about that. */
  state?: boolean
}

/** A setting that is changed elsewhere. */
export const SettingsEntryRow = ({ title, subtitle, onClick, onSubtitleClick, state }: SettingsEntryRowProps) => (
  <Row
    label={title}
    hint={
      subtitle && onSubtitleClick ? (
        <button
          className="relative flex items-center text-left text-blue before:absolute before:-inset-x-6 before:-inset-y-8 active:opacity-50"
          onClick={() => onSubtitleClick()}
        >
          {subtitle}
          <ChevronRight className="shrink-0" size={14} aria-hidden />
        </button>
      ) : (
        subtitle
      )
    }
    value={state === undefined ? undefined : state ? '已开启' : '去设置'}
    onClick={onClick}
  />
)
