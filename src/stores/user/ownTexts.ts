import { jsonToStringList } from '~/api/road/read'
import { UserValue } from '../kept/UserValue'

/**
 * How many of the texts are shown. The phone may keep more for a while after a sign-in, which joins the
 * visitor's texts with the user's own.
 */
export const mostKept = 50

/** Texts that the phone remembers for each of its users, such as his searches. Those from before the sign-in come first. */
export const ownTexts = (name: string) =>
  new UserValue(name, jsonToStringList, (before, own) => [...new Set([...before, ...own])])
