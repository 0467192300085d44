import { useState } from 'react'
import { Stepper } from './Stepper'

interface CountEditorProps {
  count: number
  onChange: (count: number) => void
  step?: number
}

export function CountEditor({ count, onChange, step = 1 }: CountEditorProps) {
  const [isOpen, setIsOpen] = useState(false)
  if (isOpen)
    return (
      <div className="ml-auto">
        <Stepper value={count} step={step} min={step} onChange={onChange} />
      </div>
    )
  return (
    <button
      className="tap-margin-6 ml-auto min-h-30 min-w-36 rounded-9 px-9 font-digit text-14 tabular-nums ring-1 ring-line ring-inset active:opacity-60"
      aria-label={`x${count}，修改数量`}
      onClick={() => setIsOpen(true)}
    >
      x{count}
    </button>
  )
}
