import { expect, test } from 'vitest'
import { filterOptions, readSearchFilterConfig } from '~/api/search/filters'
import { OptionChoice } from './OptionChoice'
import { TreeChoice } from './TreeChoice'

function fieldWith(multiple: number) {
  const [field] = readSearchFilterConfig({ fields: [{ type: 'color', multiple }] }, '').fields
  if (!field) throw new Error('no field')
  return field
}

test.each([
  ['in a single choice, the filter option without a value replaces the chosen one', 0, ['']],
  ['in a multiple choice, the filter option without a value does nothing', 1, ['red']],
])('%s', (_, multiple, left) => {
  const field = fieldWith(multiple)
  const choice = new OptionChoice(['red'], field)
  choice.toggle('')
  expect(choice.chosen).toEqual(left)
})

test('the filter option without a value is ticked only in an empty single choice', () => {
  const [all] = filterOptions([{ value: '', label: '全部' }])
  if (!all) throw new Error('no option')
  const isTicked = (multiple: number, chosen: string[]) => [
    new OptionChoice(chosen, fieldWith(multiple)).has(''),
    new TreeChoice(chosen, fieldWith(multiple), () => {}).has(all),
  ]
  expect([isTicked(0, []), isTicked(0, ['red']), isTicked(1, [])]).toEqual([
    [true, true],
    [false, false],
    [false, false],
  ])
})
