import { ChevronDown } from 'lucide-react'
import { useState } from 'react'

/** The chosen colour, size and so on. A tap shows a long one whole. */
export function Variant({ text }: { text: string }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <button
      className="relative flex max-w-full items-center gap-3 self-start text-left text-12 text-slate before:absolute before:-inset-6"
      aria-expanded={isOpen}
      onClick={() => setIsOpen(!isOpen)}
    >
      <span className={isOpen ? 'wrap-anywhere' : 'truncate'}>{text}</span>
      <ChevronDown size={13} className={`shrink-0 ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
    </button>
  )
}
