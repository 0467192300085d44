import { expect, test } from 'vitest'
import { ownTexts } from './ownTexts'
import { userStore } from './user'

test('each user of the phone finds his own, and what he did just before he signed in', () => {
  const texts = ownTexts('words')
  userStore.storeUserId({ uid: 1 })
  texts.keep(['first'])
  userStore.logOutLocally()
  expect(texts.value).toEqual([])
  texts.keep(['before'])
  userStore.storeUserId({ uid: 2 })
  expect(texts.value).toEqual(['before'])
  userStore.storeUserId({ uid: 1 })
  expect(texts.value).toEqual(['first'])
})
