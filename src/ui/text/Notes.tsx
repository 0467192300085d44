import type { ReactNode } from 'react'

/** Put important words in `<b>`. */
export const Notes = ({ notes, className = '' }: { notes: ReactNode[]; className?: string }) => (
  <ol
    className={`grid list-decimal gap-6 pl-18 text-13 text-slate leading-20 marker:tabular-nums [&_b]:font-medium [&_b]:text-ink ${className}`}
  >
    {notes.map((note, index) => (
      <li key={index}>{note}</li>
    ))}
  </ol>
)
