import { expect, test } from 'vitest'
import { chargeRows, shippingCharges } from './chargeRow'

const explained = { title: '国际运费', dialog_title: '国际运费', dialog_content: '按1,110g计费' }

test.each([
  ['a shipping charge has its explanation', explained, explained],
  [
    'a shipping charge with a link has no explanation',
    { ...explained, action: 'vo://mall/tariffs' },
    { action: 'vo://mall/tariffs', dialog_content: '' },
  ],
  ['a shipping charge with an empty explanation has no title for it', { ...explained, dialog_content: '' }, { dialog_title: '' }],
])('%s', (_, sent, read) => {
  expect(shippingCharges([sent])).toMatchObject([read])
})

test('only the explanation of a shipping charge closes with 我知道了', () => {
  const [[freight], [other]] = [shippingCharges([explained]), chargeRows([explained])]
  expect([freight, other]).toEqual([
    expect.objectContaining({ dialog_button: '我知道了' }),
    expect.not.objectContaining({ dialog_button: '我知道了' }),
  ])
})

test('a colour sent as a number is ignored', () => {
  const colours = chargeRows(['#EA4141', 16711680].map((color) => ({ text: { value: '1', style: { color } } })))
  expect(colours.map(({ text }) => text?.style.color)).toEqual(['#EA4141', undefined])
})
