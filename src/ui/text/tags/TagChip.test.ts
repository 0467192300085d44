import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { TagChip } from './TagChip'

const [white, red] = ['#FFFFFF', '#EA4141']

test.each([
  ['both colours', { bg_color: red, fg_color: white }, `color:${white};background:${red}`],
  ['a ground alone', { bg_color: red }, `color:white;background:${red}`],
  ['a colour for its words alone', { fg_color: white }, 'color:#191919;background:var(--color-fog)'],
  ['a ground that is no colour', { bg_color: 'red', fg_color: white }, 'color:#191919;background:var(--color-fog)'],
  [
    'a gradient, half of it no colour',
    { colors: [red, 'blue'], fg_color: white },
    `color:${white};background:linear-gradient(to right, ${red},#191919,#191919)`,
  ],
])('a tag with %s can be read', (_, colors, style) => {
  expect(renderToStaticMarkup(createElement(TagChip, { tag: { text: '可分期', ...colors } }))).toContain(`style="${style}"`)
})
