import type { SearchFilterField } from '~/api/search/filters'
import { chosenOptionsIn, emptyValues, type FilterValues, pathTo, tidyRange, valueFor } from './filterValues'

export interface FilterTag {
  label: string
  /** Changes to the filters that remove the tag. */
  without: FilterValues
  /** Whether the user has chosen it in the bar above the results. */
  isQuick?: boolean
  /** The names of the options, if the tag represents several. */
  options?: string[]
}

export function tagOf(field: SearchFilterField, values: FilterValues): FilterTag | undefined {
  const value = values[field.name]
  const label = value && (wordsOf[field.type] ?? chosenOptions)(field, value, values)
  const isOfMany = field.options.length > 0 && chosenOptionsIn(values, field).length > 1
  return label
    ? { label, without: emptyValues(namesOf(field)), options: isOfMany ? chosenLabels(field, values) : undefined }
    : undefined
}

/** One tag for each chosen option. */
export function tagsOf(field: SearchFilterField, values: FilterValues) {
  const chosen = chosenOptionsIn(values, field)
  if (!field.options.length) return tagOf(field, values)
  return chosen.flatMap((option) => {
    const tag = tagOf(field, { ...values, [field.name]: option })
    const others = chosen.filter((other) => other !== option)
    return tag ? { ...tag, without: { ...tag.without, [field.name]: valueFor(field, others) } } : []
  })
}

const chosenLabels = (field: SearchFilterField, values: FilterValues) =>
  chosenOptionsIn(values, field).flatMap((one) => pathTo(field.options, one)?.at(-1)?.label || [])

export const namesOf = ({ name, units }: SearchFilterField) => [name, ...(units ? [units.sub_name] : [])]

type Words = (field: SearchFilterField, value: string, values: FilterValues) => string

const wordsOf: Partial<Record<SearchFilterField['type'], Words>> = {
  range({ units }, value, values) {
    const [from, to] = tidyRange(value).split(',')
    const range = from && to ? `${from}-${to}` : from ? `${from}以上` : to ? `${to}以下` : ''
    const unit = units?.list.find(({ type }) => String(type) === values[units.sub_name])
    return range && unit ? `${unit.sub_label} ${range}` : range
  },
  switch: ({ label }, value) => (value === '0' ? `${label}：否` : label),
  // The words alone don't say whether they are wanted or excluded, so the field's name comes first.
  input: ({ label }, value) => [label, value].filter(Boolean).join('：'),
}

function chosenOptions(field: SearchFilterField, value: string, values: FilterValues) {
  const labels = chosenLabels(field, values)
  if (!labels.length) return field.label || value
  return labels.length > 1 ? `已选${labels.length}个${field.label}` : (labels[0] ?? '')
}
