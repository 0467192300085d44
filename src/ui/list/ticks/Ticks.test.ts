import { observable } from 'mobx'
import { beforeEach, expect, test } from 'vitest'
import { feedback } from '~/ui/feedback/feedback'
import { Ticks } from './Ticks'

let list: string[]
let ticks: Ticks<string>
beforeEach(() => {
  list = observable(['a', 'b', 'sold'])
  ticks = new Ticks(() => list, { idOf: (item) => item, whyNot: (item) => (item === 'sold' ? '已售罄' : '') })
})

test('what has left the list is not acted on, though it was ticked', () => {
  ticks.tick(['a'], true)
  list.shift()
  expect(ticks.ticked).toEqual([])
})

test('with all ticked, what comes later is ticked too, until one is taken out', () => {
  ticks.tick(list, true)
  list.push('c')
  expect(ticks.ticked).toEqual(['a', 'b', 'c'])
  ticks.tick(['b'], false)
  list.push('d')
  expect(ticks.ticked).toEqual(['a', 'c'])
  ticks.clear()
  expect(ticks.ticked).toEqual([])
})

test('what can’t be ticked says why, and doesn’t keep the others from being all', () => {
  ticks.tick(['sold'], true)
  expect([feedback.toast?.text, ...ticks.ticked]).toEqual(['已售罄'])
  for (const item of ['a', 'b']) ticks.tick([item], true)
  list.push('c')
  expect(ticks.ticked).toEqual(['a', 'b', 'c'])
})
