import { expect, test, vi } from 'vitest'
import { parseResponse } from './parseResponse'
import {
  ifSent,
  isSet,
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToIntList,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOf,
  listOrMembersOf,
  nonEmpty,
  orEmpty,
  orNone,
  record,
  required,
  requiredList,
  within,
} from './read'

test.each([
  [jsonToString, [null, 12, true, 'x'], ['', '12', 'true', 'x']],
  [jsonToInt, ['12', '1.5', 2.9, true, {}, ''], [12, 0, 2, 1, 0, 0]],
  [
    jsonToId,
    parseResponse('[9007199254740993, 12, "0012", 0, "0", null, {}]'),
    ['9007199254740993', '12', '0012', '', '', '', ''],
  ],
  [jsonToIntOrNone, ['1.5', '', []], [undefined, undefined, undefined]],
  [jsonToBool, [true, 1, 'true', 'TRUE', 2, null], [true, true, true, false, false, false]],
  [jsonToFlag, [1, '1', true, 0, 2, null], [true, true, true, false, false, false]],
  [isSet, [1, '2', 0, null], [true, true, false, false]],
  [jsonToDouble, [3, '2.5', 'x', Number.NaN], [3, 2.5, 0, 0]],
  [within(1, 31), [1, '31', 0, 32, 1e21, -1, null], [1, 31, undefined, undefined, undefined, undefined, undefined]],
  [jsonToStringList, [{ a: 1, b: 'x' }, 'abc', [null], 4], [['1', 'x'], ['abc'], ['null'], []]],
  [jsonToPictures, ['', [''], ['/a.jpg', null, ''], '/a.jpg', null], [[], [], ['/a.jpg'], ['/a.jpg'], []]],
  [jsonToIntList, [[1, '2', 'x'], 'x'], [[1, 2, 0], []]],
])('%o reads values of every kind', (read, sent, expected) => {
  expect((sent as unknown[]).map((value) => (read as (json: unknown) => unknown)(value))).toEqual(expected)
})

test('a map keeps its members as texts', () => {
  expect([...jsonToStringMap({ a: 1, b: null })]).toEqual([
    ['a', '1'],
    ['b', 'null'],
  ])
})

const item = record({ id: jsonToInt })
const strict = record({ part: required(item) })

test('a list skips empty and unreadable items, and keeps the rest', () => {
  expect(listOf(item)([{ id: 1 }, {}, null, 'x', { id: '2' }])).toEqual([{ id: 1 }, { id: 2 }])
  expect(listOf(strict)([{ part: 'x' }, { part: { id: 1 } }])).toEqual([{ part: { id: 1 } }])
  expect(listOrMembersOf(item)({ a: { id: 1 }, b: 0 })).toEqual([{ id: 1 }])
})

test('errors name the field that is unreadable, also if only its record is skipped', () => {
  const log = vi.spyOn(console, 'debug').mockReturnValue()
  const read = record({ goods_list: listOf(record({ price: nonEmpty(jsonToIntOrNone) })), shop: required(item) })
  const goods_list = [{ price: 1 }, {}, { price: 2 }, { price: 'x' }]
  expect(() => read({ goods_list, shop: 'x' })).toThrow('shop is missing, empty or no object')
  expect(log.mock.calls).toEqual([[expect.stringContaining('TypeError: goods_list[3].price is missing or empty')]])
})

const nothing = [undefined, null]
const wrongKinds = ['x', 3]
test('a missing list is empty, and another kind of value fails', () => {
  for (const json of nothing) {
    for (const read of [listOf, listOrMembersOf]) expect(read(item)(json)).toEqual([])
    expect(() => requiredList(listOf(item))(json)).toThrow()
  }
  expect(requiredList(listOf(item))([])).toEqual([])
  for (const json of [...wrongKinds, { a: { id: 1 } }]) {
    expect(() => listOf(item)(json)).toThrow()
    expect(orEmpty(listOf(item))(json)).toEqual([])
  }
  for (const json of wrongKinds) expect(() => listOrMembersOf(item)(json)).toThrow()
})

test('only orNone accepts another kind of value for a record', () => {
  for (const json of [...nothing, ...wrongKinds, {}, [], [{ id: 1 }]]) {
    expect(() => required(item)(json)).toThrow()
    expect(orNone(item)(json)).toBeUndefined()
  }
  for (const json of [...nothing, {}, []]) expect(ifSent(item)(json)).toBeUndefined()
  for (const json of [...wrongKinds, [{ id: 1 }]]) expect(() => ifSent(item)(json)).toThrow()
})
