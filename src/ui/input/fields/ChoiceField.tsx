import { ChevronRight } from 'lucide-react'
import { useId } from 'react'
import { useDirty } from './Form'
import { errorMark, FieldNotes, type FieldProps, fieldAround, fieldLabel, fieldLine } from './field'

interface ChoiceFieldProps extends FieldProps {
  value?: string
  placeholder?: string
  onClick: () => void
}

export function ChoiceField({ value, placeholder = '请选择', onClick, ...field }: ChoiceFieldProps) {
  const { label, disabled } = field
  const id = useId()
  useDirty(id, value)
  return (
    <div className={fieldAround(field)}>
      <button
        className={`${fieldLine(field)} enabled:active:opacity-60`}
        disabled={disabled}
        aria-describedby={id}
        {...errorMark(field)}
        onClick={() => onClick()}
      >
        {label && <span className={fieldLabel(field)}>{label}</span>}
        <span className={`min-w-0 flex-1 py-12 leading-24 ${value && !disabled ? '' : 'text-slate'}`}>
          {value || placeholder}
        </span>
        <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
      </button>
      <FieldNotes id={id} {...field} />
    </div>
  )
}
