import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const theme = readFileSync(new URL('theme.css', import.meta.url), 'utf8')

/** The relative luminance of a colour of the theme, from 0 to 1. */
function lightness(name: string) {
  const digits = theme.match(new RegExp(`--color-${name}: #(\\w{6})`))?.[1] ?? ''
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map((index) => {
    const part = Number.parseInt(digits.slice(index, index + 2), 16) / 255
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

test.each(['ink', 'slate', 'red', 'green', 'amber', 'blue', 'grape'])(
  'text in %s is readable on every light background',
  (words) => {
    for (const background of ['mist', 'ground', 'butter', 'cream'])
      expect((lightness(background) + 0.05) / (lightness(words) + 0.05), background).toBeGreaterThan(4.5)
  },
)
