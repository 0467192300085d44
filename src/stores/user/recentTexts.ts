import { jsonToStringList } from '~/api/client/read'
import { StoredUserValue } from '../storage/StoredUserValue'

/**
 * Number of texts that are shown. The phone may store more for a while after a sign-in, which adds the visitor's texts to the
 * user's own.
 */
export const maxRecentTexts = 50

export const recentTexts = (name: string) =>
  new StoredUserValue(name, jsonToStringList, (visitorValue, userValue) => [...new Set([...visitorValue, ...userValue])])
