import { expect, test } from 'vitest'
import { readSearchFilterConfig } from '~/api/search/filters'
import { OptionChoice } from './OptionChoice'

test.each([
  ['one option can be chosen, that without a value takes its place', 0, ['']],
  ['several can, that without a value leaves them alone', 1, ['red']],
])('where %s', (_, multiple, left) => {
  const [field] = readSearchFilterConfig({ fields: [{ type: 'color', multiple }] }, '').fields
  if (!field) throw new Error('no field')
  const choice = new OptionChoice(['red'], field)
  choice.toggle('')
  expect(choice.chosen).toEqual(left)
})
