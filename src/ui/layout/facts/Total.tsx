import type { ReactNode } from 'react'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { groupDigits } from '~/ui/text/price/amounts'

interface TotalProps {
  picture: ArtName
  label: string
  amount?: string | number
  hint?: string
  children?: ReactNode
}

export const Total = ({ picture, label, amount = '-', hint, children }: TotalProps) => (
  <header className="flex flex-wrap items-center gap-12">
    <span className="grid size-48 shrink-0 place-items-center rounded-full bg-mist">
      <Art name={picture} className="size-36" />
    </span>
    <div className="min-w-min flex-1">
      <h2 className="text-14 text-slate leading-20 *:inline-block">
        {label.split(/(?=\()/).map((part) => (
          <span key={part}>{part}</span>
        ))}
      </h2>
      <p className="flex flex-wrap items-baseline gap-x-8">
        <output className="font-digit font-semibold text-30 leading-36 tabular-nums" aria-label={label}>
          {groupDigits(amount)}
        </output>
        {hint && <span className="text-12 text-slate">{hint}</span>}
      </p>
    </div>
    {children}
  </header>
)
