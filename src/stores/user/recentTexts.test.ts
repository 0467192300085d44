import { expect, test } from 'vitest'
import { recentTexts } from './recentTexts'
import { userStore } from './user'

test('each user finds their own texts, and those from just before signing in', () => {
  const texts = recentTexts('words')
  userStore.storeUserId({ uid: 1 })
  texts.set(['first'])
  userStore.logOutLocally()
  expect(texts.value).toEqual([])
  texts.set(['before'])
  userStore.storeUserId({ uid: 2 })
  expect(texts.value).toEqual(['before'])
  userStore.storeUserId({ uid: 1 })
  expect(texts.value).toEqual(['first'])
})
