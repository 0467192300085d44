import { expect, test } from 'vitest'
import { Layer, layers } from './layers'

const gone: string[] = []

function openPage(name: string) {
  const page = new Layer(
    'page',
    () => {},
    () => null,
  )
  page.onGone(() => gone.push(name))
  layers.push(page)
  page.arrived()
  return page
}

test('a page that closes under another is gone at once, and so are those between the tabs and the page that shows', () => {
  openPage('root')
  const [first] = ['first', 'second', 'third', 'shown'].map(openPage)
  first?.close()
  expect(gone).toEqual(['first'])
  layers.closeAllAboveRoot()
  expect(gone).toEqual(['first', 'second', 'third'])
  expect(layers.stack.map(({ phase }) => phase)).toEqual(['open', 'leaving'])
  expect(layers.depth).toBe(0)
})
