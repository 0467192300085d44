import { observable } from 'mobx'
import { expect, test, vi } from 'vitest'

const begin = () => observable.map<string, string>()

/** Restarts the app with what the phone has stored. */
async function start(user: number) {
  vi.resetModules()
  const { draftOf, clearDraft } = await import('./drafts')
  const { userStore } = await import('./user')
  const { foreground } = await import('~/device/foreground')
  const signIn = (uid: number) => userStore.storeUserId({ uid })
  signIn(user)
  return {
    signIn,
    complaint: () => draftOf('complaint', begin, (draft, stored) => void draft.replace(stored as [string, string][])),
    identity: () => draftOf('identity', begin),
    send: () => clearDraft('complaint'),
    leave: () => foreground.leave()(),
  }
}

test('a draft outlasts the app, for its own user only, until it is sent', async () => {
  const first = await start(1)
  first.complaint().set('text', '少了一件')
  first.identity().set('photo', 'a')
  first.leave()

  const second = await start(2)
  expect(second.complaint().size).toBe(0)
  second.leave()
  second.signIn(1)
  expect([second.complaint().get('text'), second.identity().size]).toEqual(['少了一件', 0])
  second.complaint().clear()
  second.leave()

  const third = await start(1)
  expect(third.complaint().size).toBe(0)
  third.complaint().set('text', '还是少了一件')
  third.leave()
  third.send()
  expect((await start(1)).complaint().size).toBe(0)
})
