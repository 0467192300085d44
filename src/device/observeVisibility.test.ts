import { expect, test, vi } from 'vitest'
import { observeVisibility } from './observeVisibility'

test('if a busy phone reports several changes at once, the last one counts', () => {
  let deliver = (_looks: { isIntersecting: boolean }[]) => {}
  class Watcher {
    observe = () => {}
    constructor(listen: typeof deliver) {
      deliver = listen
    }
  }
  vi.stubGlobal('IntersectionObserver', Watcher)
  const reported: boolean[] = []
  observeVisibility({} as Element, ({ isIntersecting }) => reported.push(isIntersecting))
  deliver([{ isIntersecting: false }, { isIntersecting: true }])
  expect(reported).toEqual([true])
})
