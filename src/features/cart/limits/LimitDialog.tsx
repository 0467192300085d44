import type { ReactNode } from 'react'
import { DialogButtons } from '~/ui/feedback/DialogButtons'

interface LimitDialogProps {
  title: string
  reason: string
  /** The shops as `ShopLine`s. */
  shops: ReactNode
  onAnswer: (goesOn: boolean) => void
  children?: ReactNode
}

export const LimitDialog = ({ title, reason, shops, onAnswer, children }: LimitDialogProps) => (
  <>
    <div className="flex min-h-0 flex-col gap-12 overflow-y-auto px-20 pt-24 pb-20 text-13 text-slate leading-20">
      <h2 className="text-center font-semibold text-16 text-ink leading-22">{title}</h2>
      <p className="whitespace-pre-line">{reason}</p>
      <ul className="flex flex-col gap-8 rounded-12 bg-butter p-12 text-ink">{shops}</ul>
      {children}
    </div>
    <DialogButtons cancelText="重新选择商品" confirmText="继续结算" onAnswer={onAnswer} />
  </>
)
