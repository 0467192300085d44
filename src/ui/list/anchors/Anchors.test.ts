import { expect, test } from 'vitest'
import { Anchors } from './Anchors'

test('an index marks the section at the top, even if sections register out of order', () => {
  const scroller = Object.assign(new EventTarget(), { getBoundingClientRect: () => ({ top: 0 }), querySelector: () => null })
  const sectionAt = (top: number) => ({ getBoundingClientRect: () => ({ top }), closest: () => scroller }) as unknown as Element
  const anchors = new Anchors({ selected: 'A' })
  anchors.add('B', sectionAt(-100))
  anchors.add('C', sectionAt(300))
  anchors.add('A', sectionAt(-400))
  scroller.dispatchEvent(new Event('scroll'))
  expect(anchors.selected).toBe('B')
})
