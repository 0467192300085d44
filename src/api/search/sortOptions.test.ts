import { expect, test } from 'vitest'
import { allSortChoices, sortMenuChoices } from './sortOptions'

test('an order is one row over results if it has a value of its own, and a row for each direction elsewhere', () => {
  const options = { asc: 'price_asc', desc: 'price_desc' }
  const listOf = (value: string) => ({ default: '', list: [{ label: '价格', type: 'order', value, options }] })
  const labels = (choices: { label: string }[]) => choices.map(({ label }) => label)
  const both = ['价格 - 升序', '价格 - 降序']
  expect(labels(sortMenuChoices(listOf('price_asc')))).toEqual(['价格'])
  expect(labels(sortMenuChoices(listOf('')))).toEqual(both)
  expect(labels(allSortChoices(listOf('price_asc')))).toEqual(both)
})
