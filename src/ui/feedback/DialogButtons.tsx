import { Button } from '~/ui/input/Button'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import type { SafeAction } from './confirm'

interface DialogButtonsProps {
  /** `null`: no such button. */
  cancelText?: string | null
  confirmText?: string
  /** What the user must do before confirming. With `true`, `onAnswer` tells them. */
  issue?: FormIssue | boolean
  /** The confirmed action can't be undone. */
  isFinal?: boolean
  safely?: SafeAction
  onAnswer: (confirmed: boolean) => unknown
}

export const DialogButtons = ({
  cancelText = '取消',
  confirmText = '确定',
  issue,
  isFinal,
  safely,
  onAnswer,
}: DialogButtonsProps) => (
  <footer className="flex shrink-0 flex-wrap-reverse gap-8 px-20 pb-20 *:min-w-min *:grow *:basis-120">
    {cancelText !== null && (
      <Button variant="secondary" onClick={() => onAnswer(false)}>
        {cancelText}
      </Button>
    )}
    <Button className="wakes" variant={isFinal ? 'danger' : 'primary'} issue={issue} onClick={() => onAnswer(true)}>
      {confirmText}
    </Button>
    {safely && (
      <Button className="basis-full!" onClick={async () => (await safely.act()) && onAnswer(true)}>
        {safely.text}
      </Button>
    )}
  </footer>
)
