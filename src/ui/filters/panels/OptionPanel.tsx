import { Check } from 'lucide-react'
import { type ReactNode, useEffect } from 'react'
import { useLayer } from '~/navigation/LayersView'
import { layers } from '~/navigation/layers'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { rowLine } from '~/ui/layout/rows/Rows'
import { BackButton } from '~/ui/layout/TitleBar'

interface OptionPanelProps {
  title: string
  /** By default, closes the panel without changing the filter. */
  onBack?: () => void
  onClear: () => void
  onConfirm: () => void
  /** Must scroll by itself. */
  children: ReactNode
}

export function OptionPanel({ title, onBack, onClear, onConfirm, children }: OptionPanelProps) {
  const layer = useLayer()
  useEffect(() => {
    const below = layer && layers.stack[layers.stack.indexOf(layer) - 1]
    // If a tap outside doesn't close the sheet below, it doesn't close this panel either.
    if (layer && below?.kind === 'sheet') layer.tapBesideCloses = below.tapBesideCloses
  }, [layer])
  return (
    <>
      <header className="grid shrink-0 grid-cols-[44px_1fr_44px] items-center">
        <BackButton onBack={onBack} />
        <h2 className="truncate text-center font-semibold text-16">{title}</h2>
      </header>
      {children}
      <FilterSheetButtonBar mode="ok" onAnswer={(isConfirmed) => (isConfirmed ? onConfirm() : onClear())} />
    </>
  )
}

interface OptionRowProps {
  label: string
  /** A second line under the option, such as its name in Japanese. */
  hint?: string
  mark?: ReactNode
  /** Replaces the tick. */
  end?: ReactNode
  chosen: boolean
  onClick: () => void
}

export const OptionRow = ({ label, hint, mark, end, chosen, onClick }: OptionRowProps) => (
  <button
    className={`tappable flex min-h-50 w-full items-center gap-10 px-15 py-10 text-left text-15 active:bg-mist aria-pressed:font-semibold ${rowLine}`}
    aria-pressed={chosen}
    onClick={onClick}
  >
    {mark}
    <span className="min-w-0 flex-1">
      <span className="block truncate">{label}</span>
      {hint && <small className="mt-2 block truncate font-normal text-12 text-slate">{hint}</small>}
    </span>
    {end ?? (chosen && <Check size={20} className="shrink-0" aria-hidden />)}
  </button>
)
