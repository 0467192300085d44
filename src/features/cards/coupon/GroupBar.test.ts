import { expect, test } from 'vitest'
import { record } from '~/api/client/read'
import { groupBarFields, tabColors } from './GroupBar'

const [white, black] = ['#ffffff', '#191919']

const own = ['var(--color-ink)', 'var(--color-cream)']

test.each([
  ['both colours', { nav_item_act_color: white, nav_item_act_bg_color: black }, [white, black]],
  ['no ground', { nav_item_act_color: white }, own],
  ['a picture for its ground', { version: 'v2', nav_item_act_color: white }, [white, undefined]],
  ['no colour for its words', { nav_item_act_bg_color: black }, own],
])('a chosen round with %s can be read', (_, look, colors) => {
  expect(tabColors(record(groupBarFields)(look), true)).toEqual(colors)
})
