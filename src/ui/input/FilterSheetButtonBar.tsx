interface ButtonPairProps {
  left: string
  right: string
  /** `true` for the right one. */
  onPressed: (right: boolean) => void
  look: string
}

/** Two buttons that read as one pill. */
const ButtonPair = ({ left, right, onPressed, look }: ButtonPairProps) => (
  <div className="grid min-h-40 flex-1 grid-cols-2 overflow-hidden rounded-[20px] text-15 *:-outline-offset-2">
    <button className="bg-ink text-white transition-opacity active:opacity-75" onClick={() => onPressed(false)}>
      {left}
    </button>
    <button className={`transition-opacity active:opacity-75 ${look}`} onClick={() => onPressed(true)}>
      {right}
    </button>
  </div>
)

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
    <footer className="sticky bottom-0 mt-auto flex shrink-0 bg-white p-8 pb-[calc(8px+env(safe-area-inset-bottom))]">
      <ButtonPair left={left} right={right} onPressed={onPressed} look="bg-[#ffeb3b] text-ink" />
    </footer>
  )
}

/** Ends an editing mode: delete what is ticked, or leave it. */
export const CancelDeleteBar = ({ onChoice }: { onChoice: (del: boolean) => void }) => (
  <ButtonPair left="取消" right="删除" onPressed={onChoice} look="bg-red text-white" />
)
