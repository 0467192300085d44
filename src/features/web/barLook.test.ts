import { expect, test } from 'vitest'
import { barLook } from './barLook'

test.each([
  ['red as wished', { color: 'FF0000', bar: '0' }, 'white'],
  ['red without a wish', { color: 'FF0000' }, 'ink'],
  ['white on white', { color: '#FFFFFF', bar: '0' }, 'ink'],
  ['white on nothing', { bar: '0' }, 'ink'],
  ['white on a black that cannot be seen', { color: '00000000', bar: '0' }, 'ink'],
  ['ink on black', { color: '#000000', bar: '1' }, 'white'],
])('%s: %o is written in %s', (_, params, letters) => {
  expect(barLook(params).letters).toBe(letters === 'white' ? 'text-white' : '')
})
