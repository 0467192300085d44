import { BottomBar } from '~/ui/layout/BottomBar'
import { Button } from './Button'

const modes = { ok: ['清除', '确定'], done: ['重置', '完成'] }

interface FilterSheetButtonBarProps {
  /** The usual words. They win over `leftText` and `rightText`. */
  mode?: keyof typeof modes
  leftText?: string
  rightText?: string
  /** `false` for the left button, `true` for the right one. */
  onPressed: (right: boolean) => void
}

/** What a sheet ends with: take back, or go on. */
export function FilterSheetButtonBar({ mode, leftText = '', rightText = '', onPressed }: FilterSheetButtonBarProps) {
  const [left = '', right = ''] = mode ? modes[mode] : [leftText, rightText]
  return (
    <BottomBar>
      <Button look="secondary" className="flex-1" onClick={() => onPressed(false)}>
        {left}
      </Button>
      <Button className="flex-2" onClick={() => onPressed(true)}>
        {right}
      </Button>
    </BottomBar>
  )
}

/** Ends an editing mode: delete what is ticked, or leave it. */
export const CancelDeleteBar = ({ onChoice }: { onChoice: (del: boolean) => void }) => (
  <div className="flex flex-1 gap-8 *:flex-1">
    <Button look="secondary" onClick={() => onChoice(false)}>
      取消
    </Button>
    <Button look="danger" onClick={() => onChoice(true)}>
      删除
    </Button>
  </div>
)
