import { Tabs as BaseTabs } from '@base-ui/react/tabs'
import type { ChoiceProps } from '../choices/option'
import { useScrollToChosen } from './useScrollToChosen'

interface TabsProps<Value> extends ChoiceProps<Value> {
  /** The tabs share the whole width. By default, they begin at the left and scroll. */
  fullWidth?: boolean
}

/** The keys are indices, since the back end may give two tabs the same value. */
export function Tabs<Value extends string | number>({ options, value, onChange, ariaLabel, fullWidth }: TabsProps<Value>) {
  const strip = useScrollToChosen<HTMLDivElement>(value, options.length)
  const chosen = options.findIndex((option) => option.value === value)
  return (
    <BaseTabs.Root className="shrink-0 text-ink" value={chosen < 0 ? null : chosen}>
      <BaseTabs.List
        ref={strip}
        className={`relative flex sideways fades-at-start px-5 ${fullWidth ? '*:flex-1' : ''}`}
        aria-label={ariaLabel}
      >
        {options.map((option, index) => (
          <BaseTabs.Tab
            key={index}
            className="min-h-[max(44px,2.2em)] shrink-0 whitespace-nowrap px-10 text-15 transition-colors not-data-active:text-slate data-active:font-semibold"
            value={index}
            onClick={() => index !== chosen && onChange(option.value)}
          >
            {option.label}
          </BaseTabs.Tab>
        ))}
        <BaseTabs.Indicator className="absolute bottom-4 left-[calc(var(--active-tab-left)+var(--active-tab-width)/2-10px)] h-3 w-20 flex-none! rounded-full bg-current transition-[left] duration-200" />
      </BaseTabs.List>
    </BaseTabs.Root>
  )
}
