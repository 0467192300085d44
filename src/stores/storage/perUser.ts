import { userStore } from '../user/user'

/**
 * For data that the app remembers until it is closed, separately for each user: `const offered = perUser(() => new
 * Set<string>())`, then `offered().has(keyword)`.
 */
export function perUser<T>(create: () => T) {
  const values = new Map<string, T>()
  return () => {
    const { currentUserId } = userStore
    const value = values.get(currentUserId) ?? create()
    values.set(currentUserId, value)
    return value
  }
}
