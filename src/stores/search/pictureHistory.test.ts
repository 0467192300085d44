import { expect, test, vi } from 'vitest'
import { files } from '~/device/files'
import { pictureHistory } from './pictureHistory'

test('the picture history stores only the fifty newest pictures', async () => {
  for (let number = 0; number <= 50; number++) await pictureHistory.add(`a/${number}`, new Blob([String(number)]))
  await pictureHistory.add('a/1', new Blob(['another']))
  expect(pictureHistory.keys).toHaveLength(50)
  expect(pictureHistory.keys[0]).toBe('a/1')
  expect(await (await pictureHistory.read('a/1'))?.text()).toBe('1')
  expect(await pictureHistory.read('a/0')).toBeUndefined()
})

test('the picture history works even if the phone refuses access to its files', async () => {
  await pictureHistory.add('b', new Blob(['b']))
  for (const deed of ['read', 'remove'] as const) vi.spyOn(files, deed).mockRejectedValue(new DOMException('', 'SecurityError'))
  expect(await pictureHistory.read('b')).toBeUndefined()
  await pictureHistory.remove(['b'])
  expect(pictureHistory.keys).not.toContain('b')
})
