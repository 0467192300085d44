import { expect, test } from 'vitest'
import { barStyle } from './barStyle'

test.each([
  ['white letters stay on red if the link asks for them', { color: 'FF0000', bar: '0' }, 'white'],
  ['dark letters stay on red', { color: 'FF0000' }, 'ink'],
  ['white letters on white become dark', { color: '#FFFFFF', bar: '0' }, 'ink'],
  ['white letters without a background become dark', { bar: '0' }, 'ink'],
  ['white letters on transparent black become dark', { color: '00000000', bar: '0' }, 'ink'],
  ['dark letters on black become white', { color: '#000000', bar: '1' }, 'white'],
])('on a title bar, %s', (_, params, letters) => {
  expect(barStyle(params).letters).toBe(letters === 'white' ? 'text-white' : '')
})
