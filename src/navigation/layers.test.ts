import { beforeEach, expect, test } from 'vitest'
import { userStore } from '~/stores/user/user'
import { Layer, layers } from './layers'
import { tabs } from './tabs'

let gone: string[]
const names = new WeakMap<Layer, string>()

function openPage(name: string) {
  const page = new Layer('page', () => {})
  names.set(page, name)
  page.onGone(() => gone.push(name))
  layers.push(page)
  page.arrived()
  return page
}
const shown = () => layers.stack.filter(({ phase }) => phase !== 'leaving').map((layer) => names.get(layer))

beforeEach(() => {
  for (const layer of [...layers.stack]) layers.remove(layer)
  gone = []
  userStore.currentUserId = ''
  openPage('root')
})

test('a page that closes under another is gone at once, and so are those between the tabs and the page that shows', () => {
  const [first] = ['first', 'second', 'third', 'shown'].map(openPage)
  first?.close()
  expect(gone).toEqual(['first'])
  layers.closeAllAboveRoot()
  expect(gone).toEqual(['first', 'third', 'second'])
  expect(layers.stack.map(({ phase }) => phase)).toEqual(['open', 'leaving'])
  expect(layers.depth).toBe(0)
})

test('the back button gives up what is still coming before it closes anything, and nothing while the app works', () => {
  openPage('list')
  const coming = new Layer('page', () => gone.push('goods'))
  layers.expect(coming)
  const { mayLeave } = layers
  layers.mayLeave = () => false
  expect(layers.back()).toBe(false)
  layers.mayLeave = mayLeave
  expect(layers.back()).toBe(true)
  layers.push(coming)
  expect([gone, shown()]).toEqual([['goods'], ['root', 'list']])
  layers.back()
  expect(shown()).toEqual(['root'])
})

test('what refuses to be closed stays, with all that it lies on, and the tab stays with it', () => {
  tabs.current = 'mine'
  const [, form] = ['list', 'form', 'help'].map(openPage)
  if (form) form.mayGoBack = () => false
  tabs.switchTo('cart')
  expect([shown(), tabs.current]).toEqual([['root', 'list', 'form'], 'mine'])
})

test('what one user was in the middle of closes when another signs in, and stays for the same one', () => {
  openPage('looked at before the sign-in')
  userStore.currentUserId = '1'
  openPage('balance')
  const coming = new Layer('dialog', () => gone.push('refund'))
  layers.expect(coming)
  userStore.currentUserId = ''
  openPage('goods')
  openPage('sign-in').owner = undefined
  userStore.currentUserId = '1'
  expect(shown()).toEqual(['root', 'looked at before the sign-in', 'balance', 'goods', 'sign-in'])
  userStore.currentUserId = '2'
  layers.push(coming)
  expect(shown()).toEqual(['root', 'sign-in'])
  expect(gone).toContain('refund')
})
