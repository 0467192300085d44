import { TextButton } from '~/ui/input/TextButton'
import { Row } from './Rows'

interface SettingsEntryRowProps {
  title: string
  subtitle?: string
  onClick: () => void
  onSubtitleClick?: () => void
  /** Whether the phone allows this. If left out, the row doesn't say. */
  state?: boolean
}

export const SettingsEntryRow = ({ title, subtitle, onClick, onSubtitleClick, state }: SettingsEntryRowProps) => (
  <Row
    label={title}
    hint={
      subtitle && onSubtitleClick ? (
        <TextButton hasArrow className="text-left text-blue" onClick={onSubtitleClick}>
          {subtitle}
        </TextButton>
      ) : (
        subtitle
      )
    }
    value={state === undefined ? undefined : state ? '已开启' : '去设置'}
    onClick={onClick}
  />
)
