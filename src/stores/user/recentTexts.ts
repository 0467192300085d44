import { jsonToStringList } from '~/api/client/read'
import { StoredUserValue } from '../storage/StoredUserValue'

/**
 * How many of the texts are shown. The phone may keep more for a while after a sign-in, which joins the
 * visitor's texts with the user's own.
 */
export const maxRecentTexts = 50

/** Texts that the phone remembers for each of its users, such as their searches. Those from before the sign-in come first. */
export const recentTexts = (name: string) =>
  new StoredUserValue(name, jsonToStringList, (before, own) => [...new Set([...before, ...own])])
