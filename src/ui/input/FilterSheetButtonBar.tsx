import { BottomBar } from '~/ui/layout/BottomBar'
import { Button } from './Button'
import type { FormIssue } from './fields/FormValidation'

const modes = { ok: ['清除', '确定'], done: ['重置', '完成'] }

interface FilterSheetButtonBarProps {
  /** A pair of standard texts. It replaces `leftText` and `rightText`. */
  mode?: keyof typeof modes
  leftText?: string
  rightText?: string
  /** What the user must do before the right button. With `true`, `onAnswer` tells them. */
  issue?: FormIssue | boolean
  /** Called with `true` for the right button, `false` for the left one. */
  onAnswer: (right: boolean) => void
}

export function FilterSheetButtonBar({ mode, leftText = '', rightText = '', issue, onAnswer }: FilterSheetButtonBarProps) {
  const [left = '', right = ''] = mode ? modes[mode] : [leftText, rightText]
  return (
    <BottomBar>
      <Button variant="secondary" className="flex-1" onClick={() => onAnswer(false)}>
        {left}
      </Button>
      <Button className="flex-2" issue={issue} onClick={() => onAnswer(true)}>
        {right}
      </Button>
    </BottomBar>
  )
}

export const CancelDeleteBar = ({ onAnswer }: { onAnswer: (isDeleting: boolean) => void }) => (
  <div className="flex flex-1 gap-8 *:flex-1">
    <Button variant="secondary" onClick={() => onAnswer(false)}>
      取消
    </Button>
    <Button variant="danger" onClick={() => onAnswer(true)}>
      删除
    </Button>
  </div>
)
