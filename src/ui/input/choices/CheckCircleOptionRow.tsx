import { ChoiceMark } from './ChoiceMark'

interface OptionTexts {
  title?: string
  subtitle?: string
}

interface CheckCircleOptionRowProps<Option> {
  option: Option
  selected: boolean
  onClick: (option: Option) => void
}

export const CheckCircleOptionRow = <Option extends OptionTexts>({
  option,
  selected,
  onClick,
}: CheckCircleOptionRowProps<Option>) => (
  <button
    className="flex w-full items-center gap-9 rounded-12 p-12 text-left ring-1 ring-line ring-inset active:opacity-60 aria-pressed:ring-2 aria-pressed:ring-ink"
    aria-pressed={selected}
    onClick={() => onClick(option)}
  >
    <ChoiceMark isChosen={selected} />
    <span>
      <span className="block font-medium text-14">{option.title}</span>
      <small className="block text-12 text-amber">{option.subtitle}</small>
    </span>
  </button>
)
