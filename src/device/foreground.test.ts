import { expect, test, vi } from 'vitest'
import { foreground } from './foreground'

test('a page that shows just before the user returns counts one visit', () => {
  const visit = vi.fn()
  const comeBack = foreground.leave()
  const stop = foreground.onVisit(visit)
  comeBack()
  expect(visit).toHaveBeenCalledOnce()
  foreground.leave()()
  expect(visit).toHaveBeenCalledTimes(2)
  stop()
})
