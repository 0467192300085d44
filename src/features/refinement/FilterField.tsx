import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { SearchFilterField, SearchFilterFieldType } from '~/api/search/filters'
import { ChosenSection, FilterSection, SwitchSection } from '~/ui/filters/FilterSection'
import { optionPanels } from '~/ui/filters/openers'
import { RangeSection } from '~/ui/filters/RangeSection'
import { TextField } from '~/ui/input/fields/TextField'
import { Chips } from '~/ui/input/strips/Chip'
import type { FilterChoice } from './FilterChoice'
import { pathTo } from './filterValues'

interface FilterFieldProps {
  field: SearchFilterField
  choice: FilterChoice
  /** Some fields call it as soon as the user chooses. */
  onConfirm: () => void
}

export const FilterField = observer((props: FilterFieldProps) => views[props.field.type](props))

const chipsField = ({ field, choice, onConfirm }: FilterFieldProps) => (
  <FilterSection title={field.label}>
    <Chips
      options={field.options}
      values={choice.chosen(field)}
      onChange={(options) => {
        choice.choose(field, options)
        if (field.direct_search) onConfirm()
      }}
      single={field.type === 'radio' || (field.type === 'cascader' && !field.multiple)}
      columns={columnsOf(field)}
      ariaLabel={field.label}
    />
  </FilterSection>
)

/** The back end suggests the number without knowing how long the options are, so long ones get more space. */
const columnsOf = ({ line_count, options }: SearchFilterField) =>
  line_count > 0 && options.every(({ label }) => label.length <= 6) ? line_count : undefined

/** Only counts as a filter if it differs from its default. */
function switchField({ field: { name, label, value }, choice }: FilterFieldProps) {
  const isUsuallyOn = value === 1
  const isOn = Number(choice.values[name] ?? isUsuallyOn) >= 1
  const turn = (on: boolean) => {
    console.debug(`[Stock] value = ${on}`)
    choice.set({ [name]: on === isUsuallyOn ? '' : String(Number(on)) })
  }
  return <SwitchSection title={label} checked={isOn} onChange={turn} />
}

function rangeField({ field, choice }: FilterFieldProps) {
  const { name, label, min, max, placeholder, units } = field
  const ends = [min, max].map((end, index) => (end ? String(end) : (placeholder[index] ?? '')))
  return (
    <RangeSection
      title={`${label}(日元)`}
      value={choice.values[name] ?? ''}
      onChange={(value) => choice.chooseRange(field, value)}
      hints={ends}
      units={units?.list.map(({ type, sub_label }) => ({ value: String(type), label: sub_label }))}
      unit={choice.unitOf(field)}
      onUnit={(chosen) => units && choice.set({ [units.sub_name]: chosen })}
    />
  )
}

const inputField = ({ field: { name, label, placeholder, tips }, choice }: FilterFieldProps) => (
  <FilterSection title={label}>
    <TextField
      ariaLabel={label}
      placeholder={placeholder[0] || tips}
      autoComplete="off"
      value={choice.values[name] ?? ''}
      onChange={(text) => choice.set({ [name]: text })}
    />
  </FilterSection>
)

const pickedBy = (type: keyof typeof optionPanels) =>
  function PickedField({ field, choice, onConfirm }: FilterFieldProps) {
    const chosen = choice.chosen(field)
    const chosenOptions = chosen.flatMap((value) => {
      const label = pathTo(field.options, value)?.at(-1)?.label
      return label ? { value, label } : []
    })
    const open = async () => {
      console.debug(`${field.label} taped`)
      const options = await optionPanels[type]({ field, chosen, load: choice.loadOptions })
      if (!options) return
      choice.choose(field, options)
      if (field.direct_search) onConfirm()
    }
    const remove = (removedValue: string) => {
      console.debug('[Tag] delete')
      choice.choose(
        field,
        chosen.filter((value) => value !== removedValue),
      )
    }
    return <ChosenSection title={field.label} options={chosenOptions} onOpen={open} onRemove={remove} />
  }

const pickedInTree = pickedBy('cascader')

function treeField(props: FilterFieldProps) {
  const { options } = props.field
  const isFlat =
    options.length > 0 && options.length <= 6 && options.every(({ has_child, sub_label }) => has_child < 1 && !sub_label)
  return isFlat ? chipsField(props) : pickedInTree(props)
}

const views: Record<SearchFilterFieldType, (props: FilterFieldProps) => ReactNode> = {
  radio: chipsField,
  checkbox: chipsField,
  switch: switchField,
  select: pickedBy('select'),
  color: pickedBy('color'),
  cascader: treeField,
  range: rangeField,
  input: inputField,
}
