import { expect, test } from 'vitest'
import { record } from '~/api/client/read'
import { groupBarFields, tabColors } from './GroupBar'

const [white, black] = ['#ffffff', '#191919']

const own = ['var(--color-ink)', 'var(--color-cream)']

test.each([
  ['both colours', { nav_item_act_color: white, nav_item_act_bg_color: black }, [white, black]],
  ['no background', { nav_item_act_color: white }, own],
  ['a picture as its background', { version: 'v2', nav_item_act_color: white }, [white, undefined]],
  ['no text colour', { nav_item_act_bg_color: black }, own],
])('a chosen coupon group with %s has readable colours', (_, look, colors) => {
  expect(tabColors(record(groupBarFields)(look), true)).toEqual(colors)
})
