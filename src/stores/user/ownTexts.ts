import { jsonToStringList } from '~/api/road/read'
import { UserValue } from '../kept/UserValue'

/** So many of them show. Joining what was done before signing in with the user's own may keep more for a while. */
export const mostKept = 50

/** Texts that the phone remembers for each of its users, such as what they searched for. What was done before signing in comes first. */
export const ownTexts = (name: string) =>
  new UserValue(name, jsonToStringList, (before, own) => [...new Set([...before, ...own])])
