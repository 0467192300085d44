const tones = { plain: 'text-ink', red: 'text-red', green: 'text-green' }

interface DialogButtonsProps {
  /** `null` leaves the button out. */
  cancelText?: string | null
  confirmText?: string
  /** How the confirming word looks. */
  tone?: keyof typeof tones
  onAnswer: (confirmed: boolean) => void
}

/** The foot of a dialog that asks for a yes or no. */
export const DialogButtons = ({ cancelText = '取消', confirmText = '确定', tone = 'plain', onAnswer }: DialogButtonsProps) => (
  <footer className="flex border-line border-t text-15">
    {cancelText !== null && (
      <button className="h-48 flex-1 border-line border-r text-slate" onClick={() => onAnswer(false)}>
        {cancelText}
      </button>
    )}
    <button className={`h-48 flex-1 font-semibold ${tones[tone]}`} onClick={() => onAnswer(true)}>
      {confirmText}
    </button>
  </footer>
)
