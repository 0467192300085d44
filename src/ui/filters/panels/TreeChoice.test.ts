import { expect, test } from 'vitest'
import { filterOptions } from '~/api/search/filters'
import { TreeChoice } from './TreeChoice'

const leaves = (...values: string[]) => values.map((value) => ({ value, label: value }))
const [cameras, watches] = filterOptions([
  { value: 'cameras', has_child: 1, children: leaves('film', 'digital', 'toy') },
  { value: 'watches', has_child: 1, children: leaves('quartz', 'wound') },
])

function inside(branch: typeof cameras, chosen: string[], multiple = true) {
  if (!branch) throw new Error('no such branch')
  const choice = new TreeChoice(chosen, { multiple, direct_search: false }, () => {})
  choice.open(branch)
  const tap = (value: string) => {
    const option = branch.children.find((child) => child.value === value)
    if (option) choice.toggle(option)
    return choice.chosen
  }
  const tapAll = () => {
    choice.toggleAll(branch, branch.children)
    return choice.chosen
  }
  return { choice, tap, tapAll }
}

test('ticking all of a filter level selects its options, and no other branch', () => {
  const { choice, tapAll } = inside(cameras, ['quartz', 'toy'])
  expect(tapAll()).toEqual(['quartz', 'film', 'digital', 'toy'])
  expect(choice.hasAll(cameras?.children ?? [])).toBe(true)
  expect(tapAll()).toEqual(['quartz'])
})

test('unticking an option of a selected filter branch keeps the others', () => {
  const { tap } = inside(watches, ['watches', 'film'])
  expect(tap('quartz')).toEqual(['film', 'wound'])
})

test('a single-choice filter keeps the last option, or a whole branch as one', () => {
  const { tap, tapAll } = inside(cameras, ['quartz'], false)
  expect(tap('film')).toEqual(['film'])
  expect(tap('toy')).toEqual(['toy'])
  expect(tapAll()).toEqual(['cameras'])
  expect(tapAll()).toEqual([])
})

test('a single-choice filter replaces a chosen branch with an option inside it', () => {
  const { choice, tap } = inside(cameras, ['cameras'], false)
  expect(cameras?.children.filter(choice.has)).toEqual([])
  expect(tap('film')).toEqual(['film'])
})

test.each([
  ['going up a level of a filter undoes a single choice', false, ['quartz']],
  ['going up a level of a filter keeps a multiple choice', true, ['quartz', 'film']],
])('%s', (_, multiple, kept) => {
  const { choice, tap } = inside(cameras, ['quartz'], multiple)
  tap('film')
  choice.stepBack()
  expect(choice.chosen).toEqual(kept)
})

test('a filter choice that applies at once goes up a level when emptied', () => {
  if (!cameras) throw new Error('no such branch')
  const applied: string[][] = []
  const choice = new TreeChoice([], { multiple: false, direct_search: true }, (chosen) => applied.push(chosen))
  const [film] = cameras.children
  if (!film) throw new Error('nothing in the branch')
  choice.open(cameras)
  choice.toggleAll(cameras, cameras.children)
  choice.toggleAll(cameras, cameras.children)
  expect([choice.chosen, choice.path, applied]).toEqual([[], [cameras], [['cameras']]])
  choice.toggle(film)
  choice.toggle(film)
  expect([choice.chosen, choice.path, applied]).toEqual([[], [], [['cameras'], ['film']]])
  choice.confirm()
  expect(applied.at(-1)).toEqual([])
})

test('choosing a filter branch with one option differs from choosing that option', () => {
  const [hats] = filterOptions([{ value: 'hats', has_child: 1, children: leaves('straw') }])
  if (!hats) throw new Error('no such branch')
  const applied: string[][] = []
  const choice = new TreeChoice(['straw'], { multiple: false, direct_search: true }, (chosen) => applied.push(chosen))
  choice.open(hats)
  choice.toggleAll(hats, hats.children)
  expect(applied).toEqual([['hats']])
})

test('going up a filter level after clearing a choice restores it', () => {
  if (!cameras) throw new Error('no such branch')
  const choice = new TreeChoice(['film'], { multiple: false, direct_search: true }, () => {})
  choice.open(cameras)
  choice.clear()
  choice.stepBack()
  expect(choice.chosen).toEqual(['film'])
})
