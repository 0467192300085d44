import { expect, test } from 'vitest'
import { OwnTexts } from './ownTexts'
import { userStore } from './user'

test('each user of the phone finds his own, and what he did just before he signed in', () => {
  const texts = new OwnTexts('words')
  userStore.storeUserId({ uid: 1 })
  texts.keep(['first'])
  userStore.logOutLocally()
  expect(texts.all).toEqual([])
  texts.keep(['before'])
  userStore.storeUserId({ uid: 2 })
  expect(texts.all).toEqual(['before'])
  userStore.storeUserId({ uid: 1 })
  expect(texts.all).toEqual(['first'])
})
