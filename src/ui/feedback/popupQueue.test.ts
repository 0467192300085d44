import { beforeEach, expect, test } from 'vitest'
import { delay } from '~/device/clock'
import { Layer, layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'
import { holdPopupsUntil, queuePopup } from './popupQueue'

const settled = () => delay(20)

const openPage = () => {
  const page = new Layer('page', () => {})
  layers.push(page)
  page.markOpen()
  return page
}

beforeEach(() => {
  for (const layer of [...layers.stack]) layers.remove(layer)
})

function stage() {
  const shownNames: string[] = []
  const open = new Map<string, { close: (answer?: string) => void; fail: (error: Error) => void }>()
  const show = (name: string, visit?: Parameters<typeof queuePopup>[1]) =>
    queuePopup(() => {
      shownNames.push(name)
      return new Promise<string | undefined>((close, fail) => open.set(name, { close, fail }))
    }, visit)
  return { shown: shownNames, open, show }
}

test('popups appear one after another, and each resolves with its own result', async () => {
  const { shown, open, show } = stage()
  const answers = [show('upgrade'), show('advert'), show('guide')]
  const endings = Promise.allSettled(answers)
  await settled()
  expect(shown).toEqual(['upgrade'])
  open.get('upgrade')?.close('later')
  await settled()
  expect(shown).toEqual(['upgrade', 'advert'])
  open.get('advert')?.fail(new Error('broken'))
  await settled()
  expect(shown).toEqual(['upgrade', 'advert', 'guide'])
  open.get('guide')?.close()
  expect((await endings).map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
  expect(await answers[0]).toBe('later')
})

test('popups wait until all that holds them has settled, even by a failure', async () => {
  const { shown, open, show } = stage()
  let pay = () => {}
  holdPopupsUntil(new Promise<void>((resolve) => (pay = resolve)))
  holdPopupsUntil(Promise.reject(new Error('no line')))
  const answer = show('advert')
  await settled()
  expect(shown).toEqual([])
  pay()
  await settled()
  expect(shown).toEqual(['advert'])
  open.get('advert')?.close()
  await answer
})

test('a loaded advert waits until the user has closed the next page', async () => {
  const { shown, open, show } = stage()
  openPage()
  let arrive = () => {}
  const advert = show('advert', { load: () => new Promise<void>((resolve) => (arrive = resolve)) })
  const form = openPage()
  arrive()
  // A guide for the form doesn't wait for the advert.
  const guide = show('guide of the form', { page: form })
  await settled()
  expect(shown).toEqual(['guide of the form'])
  open.get('guide of the form')?.close()
  await guide
  form.close()
  await settled()
  expect(shown).toHaveLength(1)
  layers.remove(form)
  await settled()
  expect(shown).toEqual(['guide of the form', 'advert'])
  open.get('advert')?.close()
  await advert
})

test('an advert for the home tab waits while another tab shows, and lets others pass', async () => {
  const { shown, open, show } = stage()
  openPage()
  tabs.current = 'cart'
  const advert = show('advert', { tab: 'home' })
  const upgrade = show('upgrade')
  await settled()
  expect(shown).toEqual(['upgrade'])
  open.get('upgrade')?.close()
  await upgrade
  await settled()
  expect(shown).toEqual(['upgrade'])
  tabs.current = 'home'
  await settled()
  expect(shown).toEqual(['upgrade', 'advert'])
  open.get('advert')?.close()
  await advert
})

test.each([
  ['whose page was left', async (page: Layer) => page.close()],
  ['whose picture is missing', async () => Promise.reject(new Error('no picture'))],
])('a popup %s never appears', async (_, happen) => {
  const { shown, show } = stage()
  openPage()
  const page = openPage()
  expect(await show('picture of an order', { page: page, load: () => happen(page) })).toBeUndefined()
  expect(shown).toEqual([])
})
