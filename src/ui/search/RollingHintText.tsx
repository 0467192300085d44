import { useState } from 'react'

const line = 'absolute inset-x-0 truncate transition-transform duration-300 ease-in motion-reduce:transition-none'
const rollsUp = 'animate-[arrive-from-below_300ms_ease-in] snapshot:animate-none motion-reduce:animate-none'

export function RollingHintText({ text, className = 'font-medium text-15 text-slate' }: { text: string; className?: string }) {
  const [roll, setRoll] = useState({ count: 0, text, before: '' })
  if (roll.text !== text) setRoll({ count: roll.count + 1, text, before: roll.text })
  return (
    <span className={`relative block h-[1.5em] min-w-0 flex-1 overflow-hidden text-left leading-[1.5] ${className}`}>
      {roll.count > 0 && (
        <span key={roll.count - 1} className={`${line} -translate-y-full`} aria-hidden>
          {roll.before}
        </span>
      )}
      <span key={roll.count} className={`${line} ${roll.count > 0 ? rollsUp : ''}`}>
        {roll.text}
      </span>
    </span>
  )
}
