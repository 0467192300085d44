import { expect, test } from 'vitest'
import { membersOf, parseResponse } from './parseResponse'

test('members named by numbers keep the order in which they were sent', () => {
  const response = parseResponse('{"data":{"30":"c","4":"a","b":"x","1":{"9":1,"8":2}},"list":[{"2":0,"1":0}]}') as {
    data: Record<string, object>
    list: [object]
  }
  expect(membersOf(response.data).map(([name]) => name)).toEqual(['30', '4', 'b', '1'])
  expect(membersOf(response.data['1'] as object)).toEqual([
    ['9', 1],
    ['8', 2],
  ])
  expect(membersOf(response.list[0]).map(([name]) => name)).toEqual(['2', '1'])
  expect(response.data['4']).toBe('a')
})

test.each([
  ['a long id keeps every digit', '{"id":12345678901234567890}', { id: '12345678901234567890' }],
  ['a long negative id keeps every digit', '[-9007199254740993]', ['-9007199254740993']],
  ['a long fraction stays a number', '{"rate":0.1234567890123456}', { rate: 0.1234567890123456 }],
  [
    'texts that contain members or long numbers stay unchanged',
    '{"a":"\\"12\\":1, 12345678901234567890","7":1}',
    { a: '"12":1, 12345678901234567890', 7: 1 },
  ],
  ['a member called __proto__ stays a member', '{"__proto__":{"x":1},"1":2}', JSON.parse('{"__proto__":{"x":1},"1":2}')],
])('%s', (_, text, value) => {
  expect(parseResponse(text)).toEqual(value)
})
