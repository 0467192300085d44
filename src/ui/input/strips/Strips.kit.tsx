import { type ReactNode, useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Choice } from '../choices/Choice'
import { Chip, Chips } from './Chip'
import { ChipStrip } from './ChipStrip'
import { Rail } from './Rail'

const conditions = ['全新、未使用', '几乎未使用', '无明显伤痕污渍', '稍有伤痕污渍', '有伤痕污渍'].map((label, value) => ({
  label,
  value,
}))
const groups = ['毛绒玩偶', '益智木玩', '扭蛋盲盒', '过家家与娃娃屋', '拼图'].map((label, value) => ({ label, value }))

const Chosen = ({
  first,
  children,
}: {
  first: number[]
  children: (chosen: number[], choose: (value: number[]) => void) => ReactNode
}) => children(...useState(first))

export default {
  'Chips: several, one in columns': (
    <Chosen first={[1, 2]}>
      {(values, onChange) => (
        <div className="grid gap-20">
          <Chips options={conditions} values={values} onChange={onChange} />
          <Chips options={conditions.slice(0, 3)} values={values.slice(0, 1)} onChange={onChange} columns={3} single />
        </div>
      )}
    </Chosen>
  ),
  'Chip: with a cross': (
    <Chip onClick={() => showToastMessage('搜索')} onRemove={() => showToastMessage('移除')}>
      胶片相机
    </Chip>
  ),
  ChipStrip: (
    <Chosen first={[1]}>
      {([value], onChange) => (
        <div className="-mx-15 grid">
          <ChipStrip options={conditions} value={value} onChange={(chosen) => onChange([chosen])} />
        </div>
      )}
    </Chosen>
  ),
  'Choice: the colour of an item': (
    <Chosen first={[0]}>
      {([value], onChange) => (
        <div className="flex flex-wrap gap-8">
          {['钛银', '钛黑', '香槟金'].map((name, index) => (
            <Choice key={name} chosen={value === index} unavailable={index === 2 && '缺货'} onClick={() => onChange([index])}>
              {name}
            </Choice>
          ))}
        </div>
      )}
    </Chosen>
  ),
  'Rail: beside a list': (
    <Chosen first={[0]}>
      {([value], onChange) => (
        <div className="-mx-15 flex h-240 bg-ground">
          <Rail options={groups} value={value} onChange={(chosen) => onChange([chosen])} newValues={[2]} ariaLabel="分类" />
        </div>
      )}
    </Chosen>
  ),
}
