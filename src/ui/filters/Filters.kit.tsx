import { useState } from 'react'
import { readSearchFilterConfig } from '~/api/search/filters'
import { Chips } from '~/ui/input/strips/Chip'
import { ChosenSection, FilterSection, SwitchSection } from './FilterSection'
import { optionPanels } from './openers'
import { RangeSection } from './RangeSection'

const leaves = (...labels: string[]) => labels.map((label) => ({ value: label, label }))
const brands = Array.from({ length: 3000 }, (_, id) => {
  const block = String.fromCharCode(65 + Math.floor((id * 26) / 3000))
  return { value: String(id), label: `${block}${id}`, block }
})
const several = { multiple: 1, show_select_all: 1 }
const { fields } = readSearchFilterConfig(
  {
    fields: [
      {
        type: 'cascader',
        label: '分类',
        ...several,
        options: [
          { value: '相机', label: '相机', has_child: 1, children: leaves('胶片相机', '数码相机', '镜头') },
          { value: '手表', label: '手表', has_child: 1, children: leaves('机械表', '石英表') },
        ],
      },
      { type: 'select', label: '品牌', ...several, show_search: 1, options: brands },
      { type: 'color', label: '颜色', ...several, options: [{ value: 'red', label: '红色', color: '#d33' }] },
    ],
  },
  '',
)

function Picked({ field }: { field: (typeof fields)[number] }) {
  const [chosen, setChosen] = useState<string[]>([])
  const open = async () => {
    const answer = await optionPanels[field.type as keyof typeof optionPanels]({
      field,
      chosen,
      load: async ({ options }, below) => below?.children ?? options,
    })
    if (answer) setChosen(answer)
  }
  return (
    <ChosenSection
      title={field.label}
      options={chosen.map((value) => ({ value, label: value }))}
      onOpen={open}
      onRemove={(gone) => setChosen(chosen.filter((value) => value !== gone))}
    />
  )
}

function Filters() {
  const [states, setStates] = useState(['全新'])
  const [price, setPrice] = useState('1000,')
  const [hasSoldOut, setHasSoldOut] = useState(false)
  return (
    <div className="-mx-15">
      <FilterSection title="商品状态">
        <Chips options={leaves('全新', '近乎全新', '有伤痕污渍')} values={states} onChange={setStates} />
      </FilterSection>
      <SwitchSection title="包含无货商品" checked={hasSoldOut} onChange={setHasSoldOut} />
      <RangeSection title="价格(日元)" value={price} onChange={setPrice} />
      {fields.map((field) => (
        <Picked key={field.label} field={field} />
      ))}
    </div>
  )
}

export default { 'FilterSection, SwitchSection, RangeSection, PickedSection, optionPanels': <Filters /> }
