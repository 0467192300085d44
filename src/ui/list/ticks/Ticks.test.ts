import { observable } from 'mobx'
import { beforeEach, expect, test } from 'vitest'
import { takeToast } from '~/ui/feedback/testing'
import { Ticks } from './Ticks'

let list: string[]
let ticks: Ticks<string>
beforeEach(() => {
  list = observable(['a', 'b', 'sold'])
  ticks = new Ticks(() => list, { idOf: (item) => item, disabledReason: (item) => (item === 'sold' ? '已售罄' : '') })
})

test("a ticked item that leaves its list isn't ticked any more", () => {
  ticks.tick(['a'], true)
  list.shift()
  expect(ticks.ticked).toEqual([])
})

test('after ticking all, later items are ticked too, until one is unticked', () => {
  ticks.tick(list, true)
  list.push('c')
  expect(ticks.ticked).toEqual(['a', 'b', 'c'])
  ticks.tick(['b'], false)
  list.push('d')
  expect(ticks.ticked).toEqual(['a', 'c'])
  ticks.clear()
  expect(ticks.ticked).toEqual([])
})

test('an item that can\'t be ticked says why, and isn\'t needed for "all"', () => {
  ticks.tick(['sold'], true)
  expect([takeToast(), ...ticks.ticked]).toEqual(['已售罄'])
  for (const item of ['a', 'b']) ticks.tick([item], true)
  list.push('c')
  expect(ticks.ticked).toEqual(['a', 'b', 'c'])
})
