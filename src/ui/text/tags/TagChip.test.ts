import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { TagChip } from './TagChip'

const [white, red] = ['#FFFFFF', '#EA4141']

test.each([
  ['both colours', { bg_color: red, fg_color: white }, `color:${white};background:${red}`],
  ['only a background', { bg_color: red }, `color:white;background:${red}`],
  ['only a text colour', { fg_color: white }, 'color:#191919;background:var(--color-mist)'],
  ['an invalid background', { bg_color: 'red', fg_color: white }, 'color:#191919;background:var(--color-mist)'],
  [
    'a gradient with an invalid colour',
    { colors: [red, 'blue'], fg_color: white },
    `color:${white};background:linear-gradient(to right, ${red},#191919,#191919)`,
  ],
])('a tag with %s is legible', (_, colors, style) => {
  expect(renderToStaticMarkup(createElement(TagChip, { tag: { text: '可分期', ...colors } }))).toContain(`style="${style}"`)
})
