import { type KeyboardEvent, type PointerEvent, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import type { ChoiceProps } from '../choices/option'

const itemHeight = 40
const reportsScrollEnd = 'onscrollend' in globalThis

export function WheelPicker<Value extends string | number>({ options, value, onChange, ariaLabel }: ChoiceProps<Value>) {
  const id = useId()
  const index = options.findIndex((option) => option.value === value)
  const choose = (newIndex: number) => {
    const option = options[newIndex]
    if (option && newIndex !== index) onChange(option.value)
  }
  const { wheel, turningHandlers } = useWheel({ index, firstValue: options[0]?.value, onStop: choose })
  const handleKey = (event: KeyboardEvent) => {
    const newIndex = { ArrowUp: index - 1, ArrowDown: index + 1, Home: 0, End: options.length - 1 }[event.key]
    if (newIndex === undefined) return
    event.preventDefault()
    choose(newIndex)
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
        onKeyDown={handleKey}
        {...turningHandlers}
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

interface WheelState {
  /** The option in the middle of the wheel. */
  index: number
  /** If it changes, the wheel has other options, and shows them without turning. */
  firstValue: unknown
  /** Called with the index of the option at which the user has stopped the wheel. */
  onStop: (index: number) => void
}

function useWheel({ index, firstValue, onStop }: WheelState) {
  const wheel = useRef<HTMLDivElement>(null)
  const isTurning = useRef(false)
  const stopTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const shownFirst = useRef<unknown>(undefined)
  const [stops, setStops] = useState(0)

  // When the wheel stops, it turns to the option that its parent has accepted.
  useEffect(() => {
    const isNew = shownFirst.current !== firstValue
    shownFirst.current = firstValue
    isTurning.current = false
    wheel.current?.scrollTo({
      top: Math.max(0, index) * itemHeight,
      behavior: isNew || prefersReducedMotion() ? 'instant' : 'smooth',
    })
  }, [index, firstValue, stops])

  const startTurning = () => {
    isTurning.current = true
  }
  const stop = () => {
    const isDragged = wheel.current?.matches(':active')
    if (!wheel.current || isDragged) return
    onStop(Math.round(wheel.current.scrollTop / itemHeight))
    setStops(stops + 1)
  }
  const stopSoon = () => {
    clearTimeout(stopTimer.current)
    stopTimer.current = setTimeout(stop, 150)
  }
  // A tap elsewhere stops a turning wheel, so that the option in its middle is chosen.
  const handleTap = useEffectEvent(({ target }: Event) => {
    if (isTurning.current && !wheel.current?.contains(target as Node)) stop()
  })
  useEffect(() => {
    document.addEventListener('pointerdown', handleTap)
    return () => document.removeEventListener('pointerdown', handleTap)
  }, [])
  return {
    wheel,
    turningHandlers: {
      onTouchMove: startTurning,
      onWheel: startTurning,
      onLostPointerCapture: ({ pointerType }: PointerEvent) => pointerType === 'mouse' && stop(),
      onScrollEnd: stop,
      onScroll: reportsScrollEnd ? undefined : stopSoon,
    },
  }
}

/** The text size at which an option fits the wheel. Chinese characters are square. The longest names take two lines. */
const fittingSize = (label: unknown) => `clamp(12px, ${88 / Math.max(1, String(label).length)}cqw, var(--text-16))`
