import { readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { compile } from 'tailwindcss'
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

/** Names of classes without styles, by which code finds elements. */
const markers = ['title-bar']

test('every class name in the code has styles', async () => {
  const { build } = await compile(theme, {
    loadStylesheet: async (name, base) => {
      const path = createRequire(import.meta.url).resolve(`${name}/index.css`)
      return { path, base, content: readFileSync(path, 'utf8') }
    },
  })
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).map((name) => `src/${name}`)
  const styles = files.filter((path) => path.endsWith('.css')).map((path) => readFileSync(path, 'utf8'))
  const texts = files
    .filter((path) => /(?<!\.test|\.kit)\.tsx?$/.test(path))
    .flatMap((path) =>
      // Texts between quotes, and around the braces of template strings.
      [...readFileSync(path, 'utf8').matchAll(/(className=)?['"`}]([^'"`\n{}$]*)/g)].map(([, isClassName, text = '']) => ({
        path,
        isClassName,
        words: text.split(' ').filter(Boolean),
      })),
    )
  const css = [build(texts.flatMap(({ words }) => words)), ...styles].join('\n')
  const names = [...css.matchAll(/\.((?:\\.|[\w-])+)/g)].map(([, name = '']) => name.replaceAll('\\', ''))
  const knownWords = new Set([...names, ...markers])
  // The quote in `content-['·']` ends the text.
  const isKnown = (word: string) => knownWords.has(word) || word.endsWith(':content-[')
  // Sentences and code also contain names of classes, such as "block", but none with a hyphen.
  const lists = texts.filter(
    ({ isClassName, words }) => isClassName || words.some((word) => /-/.test(word) && knownWords.has(word)),
  )
  expect(lists.length).toBeGreaterThan(1000)
  expect(lists.flatMap(({ path, words }) => words.filter((word) => !isKnown(word)).map((word) => `${path}: ${word}`))).toEqual([])
})
