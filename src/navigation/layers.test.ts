import { observer } from 'mobx-react-lite'
import { beforeEach, expect, test } from 'vitest'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { Layer, layers } from './layers'
import { dialog, page } from './opener'
import { tabs } from './tabs'
import { waitForConfig } from './waitForConfig'

let gone: string[]
const names = new WeakMap<Layer, string>()

function openPage(name: string) {
  const page = new Layer('page', () => {})
  names.set(page, name)
  page.onClosed(() => gone.push(name))
  layers.push(page)
  page.markOpen()
  return page
}
const openNames = () => layers.stack.filter(({ phase }) => phase !== 'leaving').map((layer) => names.get(layer))

beforeEach(() => {
  for (const layer of [...layers.stack]) layers.remove(layer)
  gone = []
  userStore.currentUserId = ''
  openPage('root')
})

test('pages that close below a visible page are gone at once', () => {
  const [first] = ['first', 'second', 'third', 'shown'].map(openPage)
  first?.close()
  expect(gone).toEqual(['first'])
  void layers.closeAllAboveRoot()
  expect(gone).toEqual(['first', 'third', 'second'])
  expect(layers.stack.map(({ phase }) => phase)).toEqual(['open', 'leaving'])
  expect(layers.depth).toBe(0)
})

test('of several taps that wait for the configuration, only the last one counts', async () => {
  const tapTwice = () => {
    remoteConfig.isLoadingFirst = true
    return Promise.all([waitForConfig(), waitForConfig()])
  }
  const takenBack = tapTwice()
  await layers.back()
  expect(await takenBack).toEqual([false, false])
  const taps = tapTwice()
  remoteConfig.isLoadingFirst = false
  expect(await taps).toEqual([false, true])
  expect(layers.depth).toBe(0)
})

test('of several taps that wait for the same code, only the last one counts', async () => {
  let arrive = () => {}
  const code = new Promise<void>((resolve) => (arrive = resolve))
  const taps = [waitForConfig(code), waitForConfig(code)]
  arrive()
  expect(await Promise.all(taps)).toEqual([false, true])
  expect(layers.depth).toBe(0)
})

test('a page that another one covers while it slides in counts as open', () => {
  const list = new Layer('page', () => {})
  layers.push(list)
  openPage('goods')
  expect(list.phase).toBe('open')
})

test('a second tap opens no second page, unless another page has covered the first', async () => {
  const open = page(async () => ({ default: observer(() => null) }))
  void open()
  void open()
  await expect.poll(() => layers.stack.length).toBe(2)
  void open()
  layers.push(new Layer('page', () => {}))
  void open()
  await expect.poll(() => layers.stack.length).toBe(4)
})

test('a dialog whose code was loaded in advance opens at once', async () => {
  const open = dialog(async () => ({ default: observer(() => null) }))
  await open.load()
  void open()
  for (let turn = 0; turn < 10; turn++) await null
  expect(layers.top?.kind).toBe('dialog')
})

test('closing everything above a page leaves that page on top', async () => {
  const [, lists] = ['mine', 'lists', 'link', 'form'].map(openPage)
  expect(await layers.closeAllAbove(lists)).toBe(true)
  expect(openNames()).toEqual(['root', 'mine', 'lists'])
})

test('the back button cancels a loading page, but does nothing during work', () => {
  openPage('list')
  const coming = new Layer('page', () => gone.push('goods'))
  layers.addLoading(coming)
  const { mayLeave } = layers
  layers.mayLeave = () => false
  void layers.back()
  expect([gone, layers.depth]).toEqual([[], 2])
  layers.mayLeave = mayLeave
  void layers.back()
  layers.push(coming)
  expect([gone, openNames()]).toEqual([['goods'], ['root', 'list']])
  void layers.back()
  expect(openNames()).toEqual(['root'])
})

test('a tab shows only after all layers above have agreed to close', async () => {
  tabs.current = 'mine'
  const names = ['list', 'checkout', 'form']
  const [list, checkout, form] = names.map(openPage)
  const askedNames: string[] = []
  let answer = (_isSure?: boolean) => {}
  const ask = (name: string) => {
    askedNames.push(name)
    return new Promise<boolean | undefined>((resolve) => {
      answer = resolve
    })
  }
  if (!list || !checkout || !form) throw new Error('no pages')
  list.beforeClose = () => Boolean(askedNames.push('list'))
  checkout.beforeClose = () => ask('checkout')
  form.beforeClose = () => ask('form')

  const switching = tabs.switchTo('cart')
  const pressing = layers.back()
  answer(true)
  await pressing
  expect([openNames(), askedNames]).toEqual([
    ['root', 'list', 'checkout'],
    ['form', 'checkout'],
  ])
  answer(undefined)
  await switching
  expect([openNames(), askedNames, tabs.current]).toEqual([['root', 'list', 'checkout'], ['form', 'checkout'], 'mine'])

  const again = tabs.switchTo('cart')
  answer(true)
  await again
  expect([openNames(), askedNames.slice(2), tabs.current]).toEqual([['root'], ['checkout', 'list'], 'cart'])
})

test('the layers of one user close only when another user signs in', () => {
  openPage('looked at before the sign-in')
  userStore.currentUserId = '1'
  openPage('balance')
  const coming = new Layer('dialog', () => gone.push('refund'))
  layers.addLoading(coming)
  userStore.currentUserId = ''
  openPage('goods')
  openPage('sign-in').owner = undefined
  userStore.currentUserId = '1'
  expect(openNames()).toEqual(['root', 'looked at before the sign-in', 'balance', 'goods', 'sign-in'])
  userStore.currentUserId = '2'
  layers.push(coming)
  expect(openNames()).toEqual(['root', 'sign-in'])
  expect(gone).toContain('refund')
})
