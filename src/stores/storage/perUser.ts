import { userStore } from '../user/user'

/**
 * For data that the app remembers until it is closed, separately for each user: `const offered = perUser(() => new
 * Set<string>())`, then `offered().has(keyword)`.
 */
export function perUser<T>(create: () => T) {
  const held = new Map<string, T>()
  return () => {
    const { currentUserId } = userStore
    const own = held.get(currentUserId) ?? create()
    held.set(currentUserId, own)
    return own
  }
}
