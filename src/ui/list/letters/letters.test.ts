import { expect, test } from 'vitest'
import { groupByLetter, lettersThatFit, sortByLetter } from './letters'

const itself = (text: string) => text

test('neighbouring items with the same letter form a group, named "#" without a letter', () => {
  const groups = groupByLetter(['A', 'A', 'B', '', '#', 'A'], itself)
  expect(groups.map(({ letter, items }) => `${letter}${items.length}`)).toEqual(['A2', 'B1', '#2', 'A1'])
})

test('brands are sorted by name in any case, "@" first and "#" last', () => {
  const brands = ['#2', 'beams', '#1', 'Zara', '@home', 'Adidas']
  const letterOf = (name: string) => (/^[@#]/.test(name) ? (name[0] as string) : name.charAt(0).toUpperCase())
  expect(sortByLetter(brands, letterOf, itself)).toEqual(['@home', 'Adidas', 'beams', 'Zara', '#2', '#1'])
})

test.each([
  [27, 27],
  [28, 19],
  [54, 27],
])('an index of %i letters shows %i letters and dots, and ends with a letter', (count, expected) => {
  const letters = Array.from({ length: count }, (_, index) => String(index + 1))
  const thinned = lettersThatFit(letters)
  expect(thinned).toHaveLength(expected)
  expect(thinned[0]).toBe('1')
  expect(thinned.at(-1)).not.toBe('.')
})
