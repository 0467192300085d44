import { TextInput } from '~/ui/input/fields/TextInput'
import { parseWholeNumber } from '~/ui/text/price/amounts'
import { FilterSection } from './FilterSection'

interface RangeSectionProps {
  title: string
  /** The range as `from,to`. Each is a whole number, or empty. */
  value: string
  onChange: (value: string) => void
  hints?: string[]
  units?: { value: string; label: string }[]
  unit?: string
  onUnit?: (unit: string) => void
}

export function RangeSection({ title, value, onChange, hints = [], units = [], unit, onUnit }: RangeSectionProps) {
  const [from = '', to = ''] = value.split(',')
  return (
    <FilterSection
      title={title}
      end={
        units.length > 0 && (
          <div className="flex shrink-0 rounded-full bg-mist p-2 text-12 text-slate">
            {units.map((one) => (
              <button
                key={one.value}
                aria-pressed={one.value === unit}
                className="tap-margin-0/10 rounded-full px-9 py-3 leading-16 aria-pressed:bg-white aria-pressed:font-medium aria-pressed:text-ink aria-pressed:shadow-soft"
                onClick={() => onUnit?.(one.value)}
              >
                {one.label}
              </button>
            ))}
          </div>
        )
      }
    >
      <div className="flex items-center gap-8 text-ash">
        <Amount hint={hints[0] || '输入最低价'} value={from} onChange={(text) => onChange(`${text},${to}`)} />
        -
        <Amount hint={hints[1] || '输入最高价'} value={to} onChange={(text) => onChange(`${from},${text}`)} />
      </div>
    </FilterSection>
  )
}

const Amount = ({ hint, value, onChange }: { hint: string; value: string; onChange: (text: string) => void }) => (
  <TextInput
    className="h-40 w-0 flex-1 rounded-12 bg-mist px-8 text-center font-digit font-medium text-14 text-ink placeholder:font-normal placeholder:text-[length:min(var(--text-14),4.6vw)] placeholder:text-slate"
    inputMode="numeric"
    autoComplete="off"
    placeholder={hint}
    aria-label={hint}
    value={value}
    onChange={(text) => onChange(parseWholeNumber(text).slice(0, 10))}
  />
)
