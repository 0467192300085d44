import { type KeyboardEvent, type PointerEvent, useState } from 'react'
import { lettersThatFit } from './letters'

interface LetterIndexProps {
  letters: string[]
  onChange: (index: number) => void
}

export function LetterIndex({ letters, onChange }: LetterIndexProps) {
  const [chosen, setChosen] = useState(0)
  const [isHeld, setIsHeld] = useState(false)
  const choose = (position: number) => {
    const index = Math.min(Math.max(position, 0), letters.length - 1)
    if (index !== chosen) setChosen(index)
    onChange(index)
  }
  const follow = ({ currentTarget, clientY }: PointerEvent) => {
    const { top, height } = currentTarget.getBoundingClientRect()
    choose(Math.floor(((clientY - top) / height) * letters.length))
  }
  const start = (event: PointerEvent) => {
    event.currentTarget.setPointerCapture(event.pointerId)
    setIsHeld(true)
    follow(event)
  }
  const step = (event: KeyboardEvent) => {
    const by = { ArrowUp: -1, ArrowDown: 1 }[event.key]
    if (!by) return
    event.preventDefault()
    choose(chosen + by)
  }
  return (
    <div className="pointer-events-none absolute inset-y-0 right-0 z-2 flex items-center py-9">
      <div
        className="pointer-events-auto relative flex max-h-full w-24 touch-none select-none flex-col text-center font-medium text-[12px] text-slate"
        // Sliding along the letters must not drag the sheet away.
        data-base-ui-swipe-ignore
        role="slider"
        aria-label="字母索引"
        aria-orientation="vertical"
        aria-valuemin={1}
        aria-valuemax={letters.length}
        aria-valuenow={chosen + 1}
        aria-valuetext={letters[chosen]}
        tabIndex={0}
        onPointerDown={start}
        onPointerMove={(event) => isHeld && follow(event)}
        onLostPointerCapture={() => setIsHeld(false)}
        onKeyDown={step}
      >
        {lettersThatFit(letters).map((letter, index) => (
          <span key={index} className="h-16 min-h-0 leading-none" aria-hidden>
            {letter}
          </span>
        ))}
        {isHeld && (
          <b
            className="-translate-y-1/2 absolute right-34 grid size-50 place-items-center rounded-full bg-ink/80 text-24 text-white"
            style={{ top: `${((chosen + 0.5) / letters.length) * 100}%` }}
          >
            {letters[chosen]}
          </b>
        )}
      </div>
    </div>
  )
}
