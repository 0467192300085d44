import { expect, test } from 'vitest'
import { goodsSpuInfo } from '~/api/goods/spu'
import { VariantSuggestion } from './VariantSuggestion'

test('tapped options only suggest variants that exist', () => {
  const spu = goodsSpuInfo({
    labels: { colour: '颜色', size: '尺码' },
    values: { colour: ['红', '蓝'], size: ['S', 'M'] },
    goods_list: [
      { pid: 'red-s', colour: 0, size: 0 },
      { pid: 'red-m', colour: 0, size: 1 },
      { pid: 'blue', colour: 1 },
      { pid: 'blue-m', colour: 1, size: 1 },
    ],
  })
  const suggestion = new VariantSuggestion(spu, 'red-s')
  const chosenAfter = (key: string, index: number) => {
    suggestion.choose(key, index)
    return suggestion.match?.pid
  }
  expect(chosenAfter('colour', 1)).toBe('red-s')
  expect(chosenAfter('size', 1)).toBe('red-m')
  expect(chosenAfter('colour', 1)).toBe('blue-m')
  // A second tap unselects the colour.
  expect(chosenAfter('colour', 1)).toBe('red-m')
  // The size of the first blue variant isn't known, so it can't be suggested.
  suggestion.choose('size', 1)
  expect(chosenAfter('colour', 1)).toBe('blue-m')
})
