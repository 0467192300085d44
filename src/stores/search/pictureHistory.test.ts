import { expect, test } from 'vitest'
import { pictureHistory } from './pictureHistory'

test('the fifty newest pictures are kept, and no file of the others', async () => {
  for (let number = 0; number <= 50; number++) await pictureHistory.add(`a/${number}`, new Blob([String(number)]))
  await pictureHistory.add('a/1', new Blob(['another']))
  expect(pictureHistory.keys).toHaveLength(50)
  expect(pictureHistory.keys[0]).toBe('a/1')
  expect(await (await pictureHistory.read('a/1'))?.text()).toBe('1')
  expect(await pictureHistory.read('a/0')).toBeUndefined()
})
