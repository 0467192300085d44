import { Button } from '~/ui/input/Button'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import type { SafeWay } from './confirm'

interface DialogButtonsProps {
  /** The words of the cancel button; `null` leaves it out. */
  cancelText?: string | null
  confirmText?: string
  /** What the user must do before a yes. With `true`, `onAnswer` asks for it. */
  lack?: FormIssue | boolean
  /** What the user confirms can't be undone. */
  isFinal?: boolean
  safely?: SafeWay
  onAnswer: (confirmed: boolean) => unknown
}

/** The foot of a dialog that asks for a yes or no. Words too long to stand side by side stand one above the other, the yes on top. */
export const DialogButtons = ({
  cancelText = '取消',
  confirmText = '确定',
  lack,
  isFinal,
  safely,
  onAnswer,
}: DialogButtonsProps) => (
  <footer className="flex shrink-0 flex-wrap-reverse gap-8 px-20 pb-20 *:min-w-min *:grow *:basis-120">
    {cancelText !== null && (
      <Button look="secondary" onClick={() => onAnswer(false)}>
        {cancelText}
      </Button>
    )}
    <Button look={isFinal ? 'danger' : 'primary'} issue={lack} onClick={() => onAnswer(true)}>
      {confirmText}
    </Button>
    {safely && (
      <Button className="basis-full!" onClick={async () => (await safely.act()) && onAnswer(true)}>
        {safely.text}
      </Button>
    )}
  </footer>
)
