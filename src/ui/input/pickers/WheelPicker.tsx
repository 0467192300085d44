import { type KeyboardEvent, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import type { ChoiceProps } from '../choices/option'

const itemHeight = 40
const reportsScrollEnd = 'onscrollend' in globalThis

export function WheelPicker<Value extends string | number>({ options, value, onChange, ariaLabel }: ChoiceProps<Value>) {
  const id = useId()
  const wheel = useRef<HTMLDivElement>(null)
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isTurning = useRef(false)
  const shownFirst = useRef<Value>(undefined)
  const [stops, setStops] = useState(0)
  const index = options.findIndex((option) => option.value === value)
  const first = options[0]?.value

  // When the wheel stops, it turns to the value that its parent has accepted.
  useEffect(() => {
    const isNew = shownFirst.current !== first
    shownFirst.current = first
    isTurning.current = false
    wheel.current?.scrollTo({
      top: Math.max(0, index) * itemHeight,
      behavior: isNew || prefersReducedMotion() ? 'instant' : 'smooth',
    })
  }, [index, first, stops])

  const handleScrollEnd = () => {
    // The mouse is still dragging the wheel.
    if (wheel.current?.matches(':active')) return
    const option = options[Math.round((wheel.current?.scrollTop ?? 0) / itemHeight)]
    if (option && option.value !== value) onChange(option.value)
    setStops(stops + 1)
  }
  const startTurning = () => {
    isTurning.current = true
  }
  // A tap elsewhere stops a turning wheel, so that the value in its middle is chosen.
  const stop = useEffectEvent(({ target }: Event) => {
    if (isTurning.current && !wheel.current?.contains(target as Node)) handleScrollEnd()
  })
  useEffect(() => {
    document.addEventListener('pointerdown', stop)
    return () => document.removeEventListener('pointerdown', stop)
  }, [])
  const settleSoon = () => {
    clearTimeout(settleTimer.current)
    settleTimer.current = setTimeout(handleScrollEnd, 150)
  }
  const turn = (event: KeyboardEvent) => {
    const to = { ArrowUp: index - 1, ArrowDown: index + 1, Home: 0, End: options.length - 1 }[event.key]
    const option = to === undefined ? undefined : options[to]
    if (to !== undefined) event.preventDefault()
    if (option) onChange(option.value)
  }
  return (
    <div className="group @container relative min-w-0 flex-1">
      <i className="absolute inset-x-4 top-80 h-40 rounded-9 bg-mist outline-focus group-has-focus-visible:outline-2" />
      <div
        ref={wheel}
        className="relative h-200 snap-y snap-mandatory overflow-y-auto select-none overscroll-contain py-80 outline-none [mask-image:linear-gradient(transparent,#000_45%,#000_55%,transparent)]"
        // Turning the wheel must not drag the sheet away.
        data-base-ui-swipe-ignore
        role="listbox"
        aria-label={ariaLabel}
        aria-activedescendant={index < 0 ? undefined : `${id}${index}`}
        tabIndex={0}
        onKeyDown={turn}
        onTouchMove={startTurning}
        onWheel={startTurning}
        onLostPointerCapture={({ pointerType }) => pointerType === 'mouse' && handleScrollEnd()}
        onScrollEnd={handleScrollEnd}
        onScroll={reportsScrollEnd ? undefined : settleSoon}
      >
        {options.map((option, index) => (
          // biome-ignore lint/a11y/useKeyWithClickEvents: the arrow keys turn the wheel as a whole
          // biome-ignore lint/a11y/useFocusableInteractive: the wheel has the focus
          <div
            key={option.value}
            id={`${id}${index}`}
            className="grid h-40 cursor-pointer snap-center place-content-center text-balance px-6 text-center font-medium leading-[1.2]"
            style={{ fontSize: fittingSize(option.label) }}
            role="option"
            aria-selected={option.value === value}
            onClick={() => onChange(option.value)}
          >
            {option.label}
          </div>
        ))}
      </div>
    </div>
  )
}

/** The text size at which an option fits the wheel. Chinese characters are square. The longest names take two lines. */
const fittingSize = (label: unknown) => `clamp(12px, ${88 / Math.max(1, String(label).length)}cqw, var(--text-16))`
