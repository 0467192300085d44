import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { Switch } from '~/ui/input/Switch'
import { Chip } from '~/ui/input/strips/Chip'

interface FilterSectionProps {
  title: string
  end?: ReactNode
  children?: ReactNode
}

const sectionClass = 'mx-15 border-line not-first:border-t'

export const FilterSection = ({ title, end, children }: FilterSectionProps) => (
  <section className={`${sectionClass} py-12`}>
    <header className="flex min-h-24 items-center justify-between gap-12">
      <h3 className="min-w-0 font-semibold text-14">{title}</h3>
      {end}
    </header>
    {children && <div className="mt-10">{children}</div>}
  </section>
)

interface SwitchSectionProps {
  title: string
  checked: boolean
  onChange: (checked: boolean) => void
}

export const SwitchSection = ({ title, ...control }: SwitchSectionProps) => (
  <section className={sectionClass}>
    {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the switch */}
    <label className="flex min-h-50 items-center justify-between gap-12">
      <span className="min-w-0 font-semibold text-14">{title}</span>
      <Switch ariaLabel={title} {...control} />
    </label>
  </section>
)

interface ChosenSectionProps {
  title: string
  options: { value: string; label: string }[]
  onOpen: () => unknown
  onRemove: (value: string) => void
}

export const ChosenSection = ({ title, options, onOpen, onRemove }: ChosenSectionProps) => (
  <section className={sectionClass}>
    <button
      className="flex min-h-48 w-full items-center justify-between gap-12 text-left active:opacity-60"
      onClick={() => onOpen()}
    >
      <h3 className="min-w-0 font-semibold text-14">{title}</h3>
      <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 shrink-0 text-ash" aria-hidden />
    </button>
    {options.length > 0 && (
      <div className="flex flex-wrap gap-8 pb-12">
        {options.map(({ value, label }) => (
          <Chip key={value} chosen onClick={onOpen} onRemove={() => onRemove(value)}>
            {label}
          </Chip>
        ))}
      </div>
    )}
  </section>
)
