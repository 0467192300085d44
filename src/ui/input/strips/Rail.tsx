import { Skeleton } from '~/ui/state/skeletons'
import type { ChoiceProps } from '../choices/option'
import { useScrollToChosen } from './useScrollToChosen'

interface RailProps<Value> extends ChoiceProps<Value> {
  newValues?: readonly Value[]
}

export function Rail<Value extends string | number>({ options, value, onChange, ariaLabel, newValues = [] }: RailProps<Value>) {
  const strip = useScrollToChosen<HTMLElement>(value, options.length)
  return (
    <nav
      ref={strip}
      className="relative w-[clamp(76px,22%,96px)] shrink-0 overflow-y-auto overscroll-contain pt-8 pb-20"
      aria-label={ariaLabel}
    >
      {options.map((option) => (
        <button
          key={option.value}
          aria-pressed={option.value === value}
          className="block min-h-48 w-full text-balance rounded-r-12 px-8 py-8 text-13 text-slate aria-pressed:bg-white aria-pressed:font-semibold aria-pressed:text-ink aria-pressed:shadow-soft"
          onClick={() => onChange(option.value)}
        >
          <span className="relative">
            {option.label}
            {newValues.includes(option.value) && <NewDot className="-top-2 -right-8" />}
          </span>
        </button>
      ))}
    </nav>
  )
}

const sample = ['一个分组', '分组', '又一个分组', '分组'].map((label, value) => ({ value, label }))

export const RailSkeleton = () => (
  <div className="w-[clamp(76px,22%,96px)] shrink-0">
    <Skeleton>
      <Rail options={sample} value={0} onChange={() => {}} />
    </Skeleton>
  </div>
)

export const NewDot = ({ className = '-top-2 -right-2' }: { className?: string }) => (
  <i className={`absolute size-8 rounded-full bg-grape ring-1 ring-white ${className}`} role="img" aria-label="有更新" />
)
