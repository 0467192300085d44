import type { ReactNode } from 'react'
import { HelpButton } from './Fact'

export const FactGrid = ({ children }: { children: ReactNode }) => <dl className="grid grid-cols-2 gap-15">{children}</dl>

interface GridFactProps {
  label: string
  help?: () => unknown
  children: ReactNode
}

export const GridFact = ({ label, help, children }: GridFactProps) => (
  <div className="relative min-w-0">
    <dt className="text-12 text-slate">
      {label}
      {help && <HelpButton label={label} help={help} />}
    </dt>
    <dd className="mt-2 font-medium text-14">{children}</dd>
  </div>
)
