import { Info } from 'lucide-react'
import type { ShippingRoute } from './routes'

export const LineTip = ({ line: { tip } }: { line: ShippingRoute }) =>
  tip && (
    <p className="flex gap-5 px-15 pb-12 pl-45 text-12 text-slate leading-18">
      <Info size={14} className="mt-2 shrink-0" aria-hidden />
      <span className="whitespace-pre-line">{tip}</span>
    </p>
  )
