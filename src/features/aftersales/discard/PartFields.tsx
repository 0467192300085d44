import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { OrderGoods } from '~/api/orders/orderGoods'
import type { FormValidation } from '~/ui/input/fields/FormValidation'
import { errorBorder, FieldNotes, inputMarks } from '~/ui/input/fields/field'
import { TextField } from '~/ui/input/fields/TextField'
import { TextInput } from '~/ui/input/fields/TextInput'
import { countFieldName, type DiscardedPart, partFieldName } from './DiscardForm'
import { DiscardPictures } from './DiscardPictures'

interface PartFieldsProps {
  /** Counted from 1. */
  number: number
  part: DiscardedPart
  line: OrderGoods
  validation: FormValidation<string>
  /** Left out if there is only one thing. */
  onRemove?: () => unknown
}

export const PartFields = observer(function PartFields({ number, part, line, validation, onRemove }: PartFieldsProps) {
  const id = useId()
  const name = partFieldName(number)
  const count = countFieldName(number)
  const countError = validation.errorAt(count)
  return (
    <section className="mt-9 border-line border-t pt-9">
      <header className="flex min-h-32 items-center justify-between text-14">
        <h4 className="font-medium">{name}</h4>
        {onRemove && (
          <button className="tap-margin-12 text-slate active:opacity-50" aria-label={`删除${name}`} onClick={() => onRemove()}>
            <Trash2 size={16} strokeWidth={1.75} />
          </button>
        )}
      </header>
      <div className="mt-4 mb-9">
        <div className="flex flex-wrap items-start justify-end gap-8 text-14">
          <TextField
            className="min-w-[11em] flex-1"
            ariaLabel={name}
            placeholder="请填写丢弃物品描述"
            value={part.desc}
            error={validation.errorAt(name)}
            onChange={part.describe}
          />
          <span className="flex shrink-0 items-center gap-8">
            <TextInput
              className={`h-48 w-50 rounded-12 bg-mist text-center font-digit text-16 tabular-nums placeholder:font-sans placeholder:text-13 placeholder:text-slate ${errorBorder(countError)}`}
              inputMode="numeric"
              placeholder="数量"
              aria-label={count}
              {...inputMarks(id, countError)}
              maxLength={3}
              value={String(part.count || '')}
              onChange={part.setCount}
            />
            件
          </span>
        </div>
        <FieldNotes id={id} error={countError} />
      </div>
      <DiscardPictures line={line} of={part} />
    </section>
  )
})
