import { expect, test, vi } from 'vitest'

/** Starts the app again with what the phone has stored. */
async function start(uid: number) {
  vi.resetModules()
  const { UnsentInput } = await import('./unsentInput')
  const { Layer, layers } = await import('~/navigation/layers')
  const { userStore } = await import('~/stores/user/user')
  const { draftOf, clearDraft } = await import('~/stores/user/drafts')
  const signIn = (uid: number) => userStore.storeUserId({ uid })
  signIn(uid)
  layers.push(new Layer('page', () => {}))
  const open = (name = 'an order') => {
    const form = new Layer('page', () => {})
    form.name = name
    layers.push(form)
    const input = new UnsentInput(form)
    return {
      text: JSON.parse(input.takeStored('text', '') || '""'),
      write: (text: unknown) => input.store('text', text),
      close: () => {
        form.close()
        layers.remove(form)
      },
    }
  }
  return { open, signIn, draftOf, clearDraft }
}

test('what a user has written returns after the end of the app, until the form closes', async () => {
  const first = await start(1)
  first.open().write('少了')
  first.open('another order').write('划痕')

  const form = (await start(1)).open()
  expect(form.text).toBe('少了')
  form.write('少了一件')
  form.close()
  const last = await start(1)
  expect([last.open().text, last.open('another order').text]).toEqual(['', '划痕'])
})

test('the next user sees and deletes nothing of what another one has written', async () => {
  const first = await start(2)
  const form = first.open()
  form.write('少了一件')
  first.signIn(3)
  form.write('又少了一件')
  expect(first.open().text).toBe('')
  expect((await start(3)).open().text).toBe('')
  expect((await start(2)).open().text).toBe('少了一件')
})

test('closing a form leaves what was written in another window since', async () => {
  const { open } = await start(4)
  const first = open()
  first.write('少了')
  const second = open()
  second.write('少了一件')
  first.close()
  expect((await start(4)).open().text).toBe('少了一件')
  second.close()
  expect((await start(4)).open().text).toBe('')
})

test('a draft that outlasts its page also outlasts the app, until it is sent', async () => {
  const first = await start(5)
  const complaint = first.open()
  complaint.write(first.draftOf('complaint', () => ({ text: '少了一件' })))
  complaint.close()
  const second = await start(5)
  const form = second.open()
  expect(form.text).toEqual({ text: '少了一件' })
  form.write(second.draftOf('complaint', () => ({ text: '还是少了一件' })))
  second.clearDraft('complaint')
  form.close()
  expect((await start(5)).open().text).toBe('')
})
