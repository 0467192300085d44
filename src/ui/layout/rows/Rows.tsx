import { ChevronRight } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { SwitchWords } from '~/ui/input/SwitchWords'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'

export const Rows = ({ children }: { children: ReactNode }) => <div className="rows">{children}</div>

export const rowLine =
  'relative later-row:before:absolute later-row:before:inset-x-15 later-row:before:top-0 later-row:before:h-[0.5px] later-row:before:bg-line'

interface RowProps {
  icon?: ReactNode
  label: ReactNode
  hint?: ReactNode
  value?: ReactNode
  /** Without an `onClick`, a tap anywhere on the row reaches it. */
  control?: ReactNode
  dot?: boolean
  /** Rows with an `onClick` have one by default. */
  chevron?: boolean
  onClick?: () => void
}

export function Row({ icon, label, hint, value, control, dot, onClick, chevron = !!onClick }: RowProps) {
  const id = useId()
  const className = `flex min-h-50 w-full items-center gap-10 px-15 py-10 transition-colors tapped:bg-mist ${rowLine}`
  const isLabel = control && !onClick
  const content = (
    <>
      {icon}
      <div className="min-w-[min(6em,50%)] flex-1 text-balance text-15">
        <TappableLabel isTappable={!!onClick} labelledBy={`${id}label ${id}hint ${id}value`}>
          <span id={`${id}label`}>{label}</span>
        </TappableLabel>
        {hint && (
          <small id={`${id}hint`} className="mt-2 block text-12 text-slate leading-17">
            {hint}
          </small>
        )}
      </div>
      {value != null && (
        <div id={`${id}value`} className="whole-words min-w-min text-right text-14 text-slate">
          {value}
        </div>
      )}
      {dot && <i className="size-8 shrink-0 rounded-full bg-grape" role="img" aria-label="有更新" />}
      {!isLabel && control}
      {chevron && <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />}
    </>
  )
  if (isLabel)
    return (
      // A `label` belongs to the first control in it. So the control comes first in the markup, before any question mark.
      // biome-ignore lint/a11y/noLabelWithoutControl: it holds the control
      <label className={`relative *:first:order-last ${className}`}>
        <SwitchWords value={{ 'aria-labelledby': `${id}label`, 'aria-describedby': `${id}hint ${id}value` }}>
          {control}
        </SwitchWords>
        {content}
      </label>
    )
  return (
    <Tappable className={className} onClick={onClick}>
      {content}
    </Tappable>
  )
}
