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
  ['one option can be chosen, that without a value takes its place', 0, ['']],
  ['several can, that without a value leaves them alone', 1, ['red']],
])('where %s', (_, multiple, left) => {
  const field = fieldWith(multiple)
  const choice = new OptionChoice(['red'], field)
  choice.toggle('')
  expect(choice.chosen).toEqual(left)
})

test('a list opens with the option without a value ticked where nothing else is, if only one can be', () => {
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
