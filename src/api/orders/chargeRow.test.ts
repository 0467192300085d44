import { expect, test } from 'vitest'
import { chargeRows, shippingCharges } from './chargeRow'

const explained = { title: '国际运费', dialog_title: '国际运费', dialog_content: '按1,110g计费' }

test.each([
  ['its explanation', explained, explained],
  ['its link alone', { ...explained, action: 'vo://mall/tariffs' }, { action: 'vo://mall/tariffs', dialog_content: '' }],
  ['nothing for an empty explanation', { ...explained, dialog_content: '' }, { dialog_title: '' }],
])('a charge for shipping offers %s', (_, sent, read) => {
  expect(shippingCharges([sent])).toMatchObject([read])
})

test('what the way home costs is explained with a closing word of its own', () => {
  const [[freight], [other]] = [shippingCharges([explained]), chargeRows([explained])]
  expect([freight, other]).toEqual([
    expect.objectContaining({ dialog_button: '我知道了' }),
    expect.not.objectContaining({ dialog_button: '我知道了' }),
  ])
})

test('a colour that is no text is none', () => {
  const colours = chargeRows(['#EA4141', 16711680].map((color) => ({ text: { value: '1', style: { color } } })))
  expect(colours.map(({ text }) => text?.style.color)).toEqual(['#EA4141', undefined])
})
