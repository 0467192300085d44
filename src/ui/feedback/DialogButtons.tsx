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
  <footer className="flex shrink-0 border-line border-t text-15">
    {cancelText !== null && (
      <button className="min-h-48 flex-1 border-line border-r px-9 py-6 text-slate" onClick={() => onAnswer(false)}>
        {cancelText}
      </button>
    )}
    <button className={`min-h-48 flex-1 px-9 py-6 font-semibold ${tones[tone]}`} onClick={() => onAnswer(true)}>
      {confirmText}
    </button>
  </footer>
)
