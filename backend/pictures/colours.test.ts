import { expect, test } from 'vitest'
import { dye } from './colours.ts'

const red = [180, 40, 40, 255]
const gold = [214, 170, 60, 255]
const white = [240, 240, 238, 255]
const black = [24, 24, 26, 255]
const shadow = [0, 0, 0, 90]

test.each([
  ['a red bag dyed blue keeps its buckle and label', red, [gold, white, shadow]],
  ['a black shirt dyed blue keeps its print', black, [red, gold, shadow]],
  ['a white shoe dyed blue keeps its stripe', white, [red, shadow]],
])('%s', (_, main, rest) => {
  const pixels = new Uint8Array([...Array(12).fill(main), ...rest].flat())
  dye(pixels, 'blue')
  const [r = 0, g = 0, b = 0, opacity] = pixels
  expect([b > r + 30 && b > g + 20, opacity]).toEqual([true, 255])
  expect([...pixels.slice(12 * 4)]).toEqual(rest.flat())
})

test.each([
  ['a bluish grey coat is dyed red without spots', [53, 59, 66, 255], [70, 82, 96, 255]],
  ['a dark green jacket with yellowish pixels is dyed red without spots', [62, 72, 54, 255], [66, 64, 56, 255]],
])('%s', (_, main, spot) => {
  const pixels = new Uint8Array([...Array(12).fill(main), spot].flat())
  dye(pixels, 'red')
  const [red = 0, green = 0, blue = 0] = pixels.slice(-4)
  expect([red > green * 2, red > blue * 2]).toEqual([true, true])
})
