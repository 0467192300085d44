import { BottomBar } from '~/ui/layout/BottomBar'
import { Button } from './Button'
import type { FormIssue } from './fields/FormValidation'

const modes = { ok: ['清除', '确定'], done: ['重置', '完成'] }

interface FilterSheetButtonBarProps {
  /** The buttons' usual words for a purpose. They win over `leftText` and `rightText`. */
  mode?: keyof typeof modes
  leftText?: string
  rightText?: string
  /** What the user must do before the right button. With `true`, `onAnswer` asks for it. */
  lack?: FormIssue | boolean
  /** Hears which button was tapped: `false` for the left one, `true` for the right one. */
  onAnswer: (right: boolean) => void
}

/** The two buttons at the end of a sheet: take back, or go on. */
export function FilterSheetButtonBar({ mode, leftText = '', rightText = '', lack, onAnswer }: FilterSheetButtonBarProps) {
  const [left = '', right = ''] = mode ? modes[mode] : [leftText, rightText]
  return (
    <BottomBar>
      <Button look="secondary" className="flex-1" onClick={() => onAnswer(false)}>
        {left}
      </Button>
      <Button className="flex-2" issue={lack} onClick={() => onAnswer(true)}>
        {right}
      </Button>
    </BottomBar>
  )
}

/** Two buttons at the end of a list that is being edited: delete what is ticked, or stop editing. */
export const CancelDeleteBar = ({ onAnswer }: { onAnswer: (del: boolean) => void }) => (
  <div className="flex flex-1 gap-8 *:flex-1">
    <Button look="secondary" onClick={() => onAnswer(false)}>
      取消
    </Button>
    <Button look="danger" onClick={() => onAnswer(true)}>
      删除
    </Button>
  </div>
)
